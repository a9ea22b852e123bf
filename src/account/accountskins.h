/*
 * Declares the call that registers the skins of the account screens.
 */
#pragma once

namespace mj {

void registerAccountSkins();

}

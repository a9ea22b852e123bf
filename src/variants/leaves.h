#pragma once

#include "variants/american/qelgamemediator_am.h"
#include "variants/chinese/qelgamemediator_co.h"
#include "variants/japanese/qelgamemediator_sm.h"
#include "variants/rules/mobilegamemediator.h"

namespace mj {

using MobileGameMediator_HK = MobileGameMediator<VariantMediator, Variants::HK>;
using MobileGameMediator_TW = MobileGameMediator<VariantMediator, Variants::TW>;
using MobileGameMediator_EC = MobileGameMediator<VariantMediator, Variants::EC>;
using MobileGameMediator_WS = MobileGameMediator<VariantMediator, Variants::WS>;
using MobileGameMediator_CO = MobileGameMediator<QelGameMediator_CO, Variants::CO>;
using MobileGameMediator_AM = MobileGameMediator<QelGameMediator_AM, Variants::AM>;
using MobileGameMediator_RCR = MobileGameMediator<QelGameMediator_RCR, Variants::RCR>;
using MobileGameMediator_JM = MobileGameMediator<QelGameMediator_RCR, Variants::JM>;
using MobileGameMediator_SM = MobileGameMediator<QelGameMediator_SM, Variants::SM>;

}

/*
 * Orders the states so that whatever is up to LOADING hasn't ended.
 */
#pragma once

namespace mj {

struct LoaderStatus {
    enum : int { READY, LOADING, COMPLETED, PAUSED, FAILED, DISPOSED };
};

}

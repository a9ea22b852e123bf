#pragma once

namespace mj {

/// Sorts devices into the DPI classes for which pictures and texts are laid out.
class MRuntimeDPIProvider
{
public:
    MRuntimeDPIProvider() = delete;

    /// 160, 240, 320, 480 or 640.
    static int runtimeDPI();
};

}

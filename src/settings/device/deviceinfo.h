#pragma once

#include "base/name.h"

namespace mj {

/// The system that the client runs on and, on Apple's devices, their family. Read anew each time.
class DeviceInfo
{
public:
    DeviceInfo() = delete;

    struct OS {
        static constexpr Name AND{u"Android"};
        static constexpr Name IOS{u"Apple"};
        static constexpr Name WIN{u"Windows"};
        static constexpr Name QNX{u"Blackberry"};
        static constexpr Name UNK{u"Unknown"};
    };

    /// How the names of Apple's models begin.
    struct DEVICE_MODEL {
        static constexpr Name IPHONE_1G{u"iPhone1,1"};
        static constexpr Name IPHONE_3G{u"iPhone1"};
        static constexpr Name IPHONE_3GS{u"iPhone2"};
        static constexpr Name IPHONE_4{u"iPhone3"};
        static constexpr Name IPHONE_4S{u"iPhone4"};
        static constexpr Name IPHONE_5PLUS{u"iPhone"};
        static constexpr Name TOUCH_1G{u"iPod1,1"};
        static constexpr Name TOUCH_2G{u"iPod2,1"};
        static constexpr Name TOUCH_3G{u"iPod3,1"};
        static constexpr Name TOUCH_4G{u"iPod4,1"};
        static constexpr Name TOUCH_5PLUS{u"iPod"};
        static constexpr Name IPAD_1{u"iPad1"};
        static constexpr Name IPAD_2{u"iPad2"};
        static constexpr Name IPAD_3{u"iPad3"};
        static constexpr Name IPAD_4PLUS{u"iPad"};
        static constexpr Name UNKNOWN{u"unknown"};

        /// In the order in which they are looked for: the particular ones before their family.
        static constexpr Name IOS_DEVICES[] = {IPHONE_1G,    IPHONE_3G, IPHONE_3GS, IPHONE_4, IPHONE_4S,
                                               IPHONE_5PLUS, IPAD_1,    IPAD_2,     IPAD_3,   IPAD_4PLUS,
                                               TOUCH_1G,     TOUCH_2G,  TOUCH_3G,   TOUCH_4G, TOUCH_5PLUS};
    };

    /// One of OS.
    static QString os();
    /// One of DEVICE_MODEL; it means something on Apple's devices only.
    static QString deviceModel();
};

}

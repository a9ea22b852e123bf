#include "table/furniture/playerinfo.h"

#include "settings/enum.h"

namespace mj {

PlayerInfo::PlayerInfo(const QString& side)
{
    struct Place {
        Name side;
        double x, z, yaw;
    };
    static constexpr Place places[] = {{Enum::Side::SOUTH, 160, -280, 0},
                                       {Enum::Side::WEST, -280, -160, 90},
                                       {Enum::Side::NORTH, -160, 290, 180},
                                       {Enum::Side::EAST, 280, 160, -90}};
    for (const Place& place : places) {
        if (place.side != side) continue;
        position = {place.x, 2, place.z};
        rotationY = place.yaw;
    }
}

}

#pragma once

namespace mj {

/// Where the contacts panel stands.
struct FriendsAndChatSettings {
    int x = 160;
    int y = 100;
    int width = 840;
    int height = 440;
};

}

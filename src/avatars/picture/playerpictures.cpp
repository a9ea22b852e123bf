#include "avatars/picture/playerpictures.h"

#include "bus/applicationfacade.h"

namespace mj {

namespace {

/// A long list of friends would fill the memory: each picture has half a megabyte.
constexpr qsizetype MostKept = 40;

}

std::shared_ptr<PlayerPicture> PlayerPictures::of(int userId)
{
    if (!facade().hasProxy(NAME)) facade().addProxy(std::make_shared<PlayerPictures>());
    auto& pictures = need<PlayerPictures>()->m_pictures;
    if (pictures.size() >= MostKept)
        pictures.removeIf([](const auto& entry) { return entry.value().use_count() == 1; });
    auto& picture = pictures[userId];
    if (!picture) picture = std::make_shared<PlayerPicture>(userId);
    picture->load();
    return picture;
}

void PlayerPictures::forget()
{
    if (const auto all = facade().getProxy<PlayerPictures>()) all->m_pictures.clear();
}

}

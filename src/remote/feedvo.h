#pragma once

#include "base/stringutil.h"

namespace mj {

/// A post to the player's feed on a social network.
struct FeedVO {
    QString message = {};
    /// The title of the link.
    QString name = {};
    QString link = {};
    /// "relative" to the game's site, or "absolute".
    QString linkType = "relative";
    QString caption = {};
    QString description = {};
    QString pictureURL = {};

    QString toString() const
    {
        const std::pair<const char*, QString> fields[] = {
            {"message", message},      {"name", name},       {"link", link},
            {"linkType", linkType},    {"caption", caption}, {"description", description},
            {"pictureURL", pictureURL}};
        QString text = "[FeedVO:";
        for (const auto& [field, value] : fields)
            text += QString("\n  ") + field + '=' + StringUtil::text(value);
        return text + ']';
    }
};

}

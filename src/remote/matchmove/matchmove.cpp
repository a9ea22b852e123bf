/*
 * Builds a new service for each call, so a changed setting counts from the next call on. Only null
 * is replaced: an empty text that isn't null stays.
 */
#include "remote/matchmove/matchmove.h"

#include "settings/config/coresettings.h"

namespace mj {

MMoveService MatchMove::service(const HTTPResponder& responder)
{
    const auto configured = [](const QString& key) { return CoreSettings::Config.getConfigParam(key); };
    return {apiUrl.isNull() ? CoreSettings::getUrl444(configured("social.matchmove.apiURL"), true) : apiUrl,
            apiKey.isNull() ? configured("social.matchmove.apiKey") : apiKey,
            requestSigUrl.isNull() ? CoreSettings::MatchmoveRequestSigURL() : requestSigUrl, responder};
}

}

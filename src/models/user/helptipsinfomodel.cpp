/*
 * Picks a random help tip from those that fit a screen and a game type.
 */
#include "models/user/helptipsinfomodel.h"

#include "base/mathutil.h"
#include "settings/vocabulary/helptipinfoscreen.h"

namespace mj {

std::shared_ptr<HelpTipInfoDTO> HelpTipsInfoModel::getRandomTip(int screen, int gameType) const
{
    RecordList<HelpTipInfoDTO> fitting;
    for (const auto& tip : m_tips) {
        if (!tip) continue;
        const bool isHere = tip->Screen == HelpTipInfoScreen::ALL || tip->Screen == screen;
        // The game type narrows only the tips of the WAITING screen; a tip for ALL screens passes
        // whatever the game.
        const bool isForGame = tip->Screen != HelpTipInfoScreen::WAITING || tip->AllGameTypes ||
                               tip->FilteredGameTypes.contains(gameType);
        if (isHere && isForGame) fitting.append(tip);
    }
    return fitting.isEmpty() ? nullptr : fitting[MathUtil::randomInt(int(fitting.size()))];
}

}

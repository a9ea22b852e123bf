/*
 * Puts the number of flowers into a line of text and closes with how many to replace. The line is
 * made when the count is set, not when it is read.
 */
#include "gamescreen/dialogs/replaceflowers.h"

#include "settings/texts/res.h"

namespace mj {

void ReplaceFlowers::setFlowersCount(int count)
{
    m_flowersCount = count;
    m_countLine = StringUtil::replace2(Res::getValue("Game.Dialog.ReplaceFlowers.Text2"),
                                       {{"%%flowersCount%%", count}});
    Q_EMIT flowersCountChanged();
}

void ReplaceFlowers::choose(int count)
{
    close(true, QVariantMap{{"action", "replaceFlowers"}, {"value", count}});
}

}

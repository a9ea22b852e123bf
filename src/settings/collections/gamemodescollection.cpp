/*
 * Chooses the game mode tabs that go with a cash mode and keeps the latest list for reuse.
 */
#include "settings/collections/gamemodescollection.h"

namespace mj {

std::shared_ptr<GameModesCollection> GameModesCollection::getInstance(int cashMode)
{
    // Only one list is kept, so asking for modes 1, 2 and 1 again makes three. A replaced list
    // lives on while a caller still holds its pointer.
    static std::shared_ptr<GameModesCollection> current;
    if (!current || current->m_cashMode != cashMode)
        current = std::make_shared<GameModesCollection>(cashMode);
    return current;
}

QVariantList GameModesCollection::generateSource() const
{
    using namespace Enum;
    // Stays empty for a cash mode not named below, and so does the list.
    QList<int> modes;
    if (m_cashMode == CashSettings::CASH_AND_FUN)
        modes = {GameMode::School, GameMode::Fun, GameMode::Cash, GameMode::MyGames};
    else if (m_cashMode == CashSettings::ONLY_CASH)
        modes = {GameMode::School, GameMode::Cash, GameMode::MyGames};
    else if (m_cashMode == CashSettings::ONLY_FUN)
        modes = {GameMode::School, GameMode::Fun, GameMode::MyGames};

    QVariantList items;
    for (int mode : modes)
        items << QVariantMap{{"data", mode}, {"label", Res::getValue(EnumLabels::GameTab.key(mode))}};
    return items;
}

}

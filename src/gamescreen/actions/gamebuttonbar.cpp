#include "gamescreen/actions/gamebuttonbar.h"

#include "settings/vocabulary/movetypes.h"

namespace mj {

void GameButtonBar::setDataProvider(const QList<MenuOption>& items)
{
    for (GameButtonBarButton* button : std::exchange(m_buttons, {}))
        button->dispose();
    for (const MenuOption& item : items) {
        auto* button = new GameButtonBarButton(this);
        button->setLabel(item.label);
        button->setIcon(item.icon);
        button->setMove(item.data.toString());
        if (item.color.isValid()) button->setColor(item.color.toUInt());
        m_buttons << button;
    }
    Q_EMIT buttonsChanged();
    setOffer(m_offer);
}

void GameButtonBar::setOffer(const QStringList& moves)
{
    m_offer = moves;
    // One button serves every kind of kong.
    const bool hasKong = !moves.filter(MoveTypes::GAME::KONG.str()).isEmpty();
    for (GameButtonBarButton* button : std::as_const(m_buttons))
        button->setIsOffered(button->move() == MoveTypes::GAME::KONG ? hasKong
                                                                     : moves.contains(button->move()));
    Q_EMIT offerChanged();
}

void GameButtonBar::tapped(int index)
{
    if (const auto* tapped = button(index); tapped && tapped->isEnabled()) Q_EMIT committed(tapped->move());
}

}

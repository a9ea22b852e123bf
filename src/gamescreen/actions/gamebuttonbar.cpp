#include "gamescreen/actions/gamebuttonbar.h"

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
    // Any button for a kong or a win serves every kind of it.
    const auto kind = [](const QString& move) { return move.section('_', 0, 0); };
    for (GameButtonBarButton* button : std::as_const(m_buttons))
        button->setIsOffered(std::any_of(moves.begin(), moves.end(), [&](const QString& move) {
            return kind(move) == kind(button->move());
        }));
    Q_EMIT offerChanged();
}

void GameButtonBar::tapped(int index)
{
    if (const auto* tapped = button(index); tapped && tapped->isEnabled()) Q_EMIT committed(tapped->move());
}

}

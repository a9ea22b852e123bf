/*
 * Builds the buttons of the action bar and marks which of them can be used now. The last offer is
 * kept in the bar, so it outlives an exchange of the buttons. Taps come back by index and leave as
 * the move of the button.
 */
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
    // New buttons start unlit, so the kept offer is applied to them.
    setOffer(m_offer, m_tries);
}

void GameButtonBar::setOffer(const QStringList& moves, const QStringList& tries)
{
    m_offer = moves;
    m_tries = tries;
    // A button for a kong or a win serves every kind of it that has none of its own.
    const auto kind = [](const QString& move) { return move.section('_', 0, 0); };
    const auto hasItsOwn = [this](const QString& move) {
        return std::any_of(m_buttons.cbegin(), m_buttons.cend(),
                           [&](const GameButtonBarButton* button) { return button->move() == move; });
    };
    for (GameButtonBarButton* button : std::as_const(m_buttons)) {
        const auto isThere = [button] { return button->isOffered() || button->mayBeTried(); };
        const bool wasThere = isThere();
        // A lone button x also lights for the move x_2, as both are of kind x; once there is a
        // button x_2, x stays dark for that move.
        const auto serves = [&](const QString& move) {
            return move == button->move() || (!hasItsOwn(move) && kind(move) == kind(button->move()));
        };
        button->setIsOffered(std::ranges::any_of(m_offer, serves));
        button->setMayBeTried(std::ranges::any_of(m_tries, serves));
        // A button that goes from a try to an offer was there already and doesn't arrive again.
        if (isThere() && !wasThere) button->arrival.begin();
    }
    Q_EMIT offerChanged();
}

void GameButtonBar::tapped(int index)
{
    if (const auto* tapped = button(index); tapped && tapped->isEnabled()) Q_EMIT committed(tapped->move());
}

}

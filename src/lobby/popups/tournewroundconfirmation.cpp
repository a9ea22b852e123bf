/*
 * Builds the popup's text from two names that setNames() stores together, so that one signal
 * refreshes both the text and leavesGame.
 */
#include "lobby/popups/tournewroundconfirmation.h"

#include "settings/texts/res.h"

namespace mj {

void TourNewRoundConfirmation::setNames(const QString& tournament, const QString& game)
{
    m_tournament = tournament;
    m_game = game;
    Q_EMIT namesChanged();
}

QString TourNewRoundConfirmation::text() const
{
    const QString text = m_tournament.isEmpty() ? Res::getValue("Lobby.Dialog.TourNewRound.Text")
                                                : Res::getStringP("Lobby.Dialog.TourNewRound.Seat",
                                                                  {{"%%tourName%%", m_tournament}});
    if (m_game.isEmpty()) return text;
    // The game's sentence needs a line of its own, since TourNewRoundMediator::notice() shows just
    // the first line.
    return text + '\n' + Res::getStringP("Lobby.Dialog.TourNewRound.Leaves", {{"%%gameName%%", m_game}});
}

bool TourNewRoundConfirmation::backKeyHandler()
{
    // At a table the popup isn't modal, and leaves the key to the game.
    if (isModal()) act(CANCEL);
    return isModal();
}

}

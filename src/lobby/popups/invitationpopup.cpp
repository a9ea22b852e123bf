/*
 * Words an invitation for the popup from the record that its mediator hands over. The skin reads
 * caption() and text() again at each infoChanged; without a record both are empty.
 */
#include "lobby/popups/invitationpopup.h"

#include "lobby/lists/tablerules.h"
#include "settings/texts/formatterslib.h"

#include <cmath>

namespace mj {

void InvitationPopup::setInfo(const std::shared_ptr<InvitationPopupInfoLVO>& info)
{
    m_info = info;
    // What he says yes to is read first.
    arrive();
    Q_EMIT infoChanged();
}

QString InvitationPopup::caption() const
{
    if (!m_info) return {};
    return StringUtil::replace2(Res::getValue("Lobby.Dialog.Invite.HasInvitedYou"),
                                {{"%%playerName%%", m_info->playerNameInvited}});
}

QString InvitationPopup::text() const
{
    if (!m_info) return {};
    // The record must carry its table: it is used here without a check.
    const OnlineGameModel& table = *m_info->gameSettings;
    // The fee comes first: names and message are as long as others like.
    QStringList lines;
    // In a tournament its own fee and name are shown in place of the table's fee.
    if (const auto& tournament = m_info->tourSettings) {
        // A balance of NaN is no amount to show, so the fee stands alone.
        lines << feeText(tournament->EntryFee(), tournament->EntryFeeCurrencyId()) << tournament->Name();
    } else if (table.isMoney() && std::isnan(m_info->myBalanceMoney)) {
        lines << feeText(table.entryFee(), Enum::CurrencyTypes::Usd);
    } else if (table.entryFee() > 0) {
        // Fee and balance share one formatter, as both are in the table's currency.
        const NumberFormatter& amount =
            table.isMoney() ? FormattersLib::moneyFormatter() : FormattersLib::chipsFormatter();
        lines << StringUtil::replace2(
            Res::getValue("Lobby.Dialog.Invite.Fee"),
            {{"%%fee%%", amount.format(table.entryFee())},
             {"%%balance%%",
              amount.format(table.isMoney() ? m_info->myBalanceMoney : m_info->myBalanceChips)}});
    }
    // simplified() turns line breaks and runs of spaces into single spaces, so the message can't
    // pass for several lines.
    lines << table.name() + " · " + rulesLine(table) << m_info->invitationMessage.simplified();
    // Drops what came out empty, such as the line of a free tournament or a missing message, so no
    // blank lines remain.
    lines.removeAll(QString());
    return lines.join('\n');
}

// The back key is an answer like the button, so the one who invited hears of it.
bool InvitationPopup::backKeyHandler()
{
    act(DECLINE);
    return true;
}

}

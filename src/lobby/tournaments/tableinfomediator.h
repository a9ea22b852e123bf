#pragma once

#include "controls/popups/popupmediator.h"
#include "lobby/tournaments/tableinfopopup.h"
#include "settings/vocabulary/popups.h"

namespace mj {

/// Shows a table of which only the ids are known, over whatever the player sees. A tournament seats its
/// players by itself, and nothing here leads away from the table where he is: there it only tells.
class TableInfoMediator : public PopupMediator<TableInfoPopup>
{
    Q_OBJECT
public:
    static constexpr Name NAME = PopupMediators::TABLE_INFO;

    /// The parameters are a GameDataLVO.
    TableInfoMediator(View* host, const QVariant& params);

private:
    void showTable(const std::shared_ptr<OnlineGameModel>& table);
    void onClosed(const PopUpEvent& event) const;

    const int m_gameId;
};

}

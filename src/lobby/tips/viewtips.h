#pragma once

#include "controls/screens/liststate.h"
#include "controls/screens/viewext.h"
#include "lobby/tips/tippicture.h"
#include "remote/records/usermessagedto.h"

namespace mj {

/// The messages that the server keeps for the player: their list (state "normal"), or one of them
/// ("detailsText", "detailsImage").
class ViewTips : public mj::ViewExt
{
    Q_OBJECT
    QML_ELEMENT
    /// Each a {text, date, icon}.
    Q_PROPERTY(QVariantList rows READ rows NOTIFY messagesChanged)
    Q_PROPERTY(QString listState READ listState NOTIFY messagesChanged)
    /// The same of the selected one.
    Q_PROPERTY(QVariantMap details READ details NOTIFY selectedTipUpdated)
    Q_PROPERTY(mj::TipPicture* picture READ picture CONSTANT)
public:
    VIEW_ACTION(CLOSE, "close")
    /// After a failure.
    VIEW_ACTION(REFRESH, "refresh")
    /// With the address.
    VIEW_ACTION(LINK_CLICK, "linkClick")
    /// With whatever else a picture's action says.
    VIEW_ACTION(ACTION_CLICK, "actionClick")

    explicit ViewTips(View* parent = nullptr);

    void setMessages(const QList<std::shared_ptr<UserMessageDTO>>& messages);
    void listFailed();

    QVariantList rows() const;
    QString listState() const { return m_listState.name(); }
    const std::shared_ptr<UserMessageDTO>& selectedTip() const { return m_selectedTip; }
    QVariantMap details() const;
    TipPicture* picture() const { return m_picture; }

    /// -1 goes back to the list.
    Q_INVOKABLE void tipSelected(int index);
    Q_INVOKABLE void back();
    Q_INVOKABLE void pictureTapped();
    /// The list, or the picture.
    Q_INVOKABLE void retry();

Q_SIGNALS:
    void messagesChanged();
    void selectedTipUpdated();

protected:
    void backKeyHandler() override { back(); }

private:
    QList<std::shared_ptr<UserMessageDTO>> m_messages;
    std::shared_ptr<UserMessageDTO> m_selectedTip;
    TipPicture* m_picture = new TipPicture(this);
    ListState m_listState;
};

}

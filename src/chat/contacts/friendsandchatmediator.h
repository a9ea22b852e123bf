#pragma once

#include "chat/contacts/friendsandchatbasemediator.h"

namespace mj {

/// On a phone or tablet the contacts panel is a popup: over the mediator's view, or over the application.
class FriendsAndChatMediator : public FriendsAndChatBaseMediator
{
    Q_OBJECT
public:
    explicit FriendsAndChatMediator(QObject* view = nullptr, const QString& name = {})
        : FriendsAndChatBaseMediator(view, name)
    {
    }

protected:
    void createGUI() override;
    void removeGUI() override;
};

}

/*
 * Declares a screen that holds only texts, flags and rows to show, and leaves every decision to
 * its listeners. Leaving and inviting are named actions, while starting and requesting a place
 * have methods of their own.
 */
#pragma once

#include "controls/screens/viewext.h"
#include "models/game/gameuserinfomodel.h"
#include "models/model.h"
#include "play/controller/viewfields.h"

namespace mj {

/// The waiting room as a screen of its own. No controller opens it.
class JoiningGame : public mj::ViewExt
{
    Q_OBJECT
    QML_ELEMENT
    VIEW_WITH_FIELDS
    HOLDS(bool, takePlaceButtonEnabled, setTakePlaceButtonEnabled)
    HOLDS(bool, startButtonEnabled, setStartButtonEnabled)
    HOLDS(QString, gameName, setGameName, "")
    HOLDS(QString, gameTypeName, setGameTypeName, "")
    HOLDS(QString, tourStartCountdown, setTourStartCountdown, "")
    /// Null without a minimum.
    HOLDS(QString, textMP, setTextMP)
    /// {userName, stateId}
    HOLDS(QVariantList, gridDP, setGridDP)

public:
    VIEW_ACTION(LEAVE, "leave")
    VIEW_ACTION(INVITE, "invite")

    explicit JoiningGame(View* parent = nullptr);

    // An empty text becomes a null one, since textMP marks the lack of a minimum by null.
    void displayMinPtsWarnBox(const QString& text) { setTextMP(text.isEmpty() ? QString() : text); }
    void displayJoinedUsers(const QList<std::shared_ptr<GameUserInfoModel>>& users);
    Q_INVOKABLE void startClicked();
    Q_INVOKABLE void requestClicked();

Q_SIGNALS:
    void changed();

protected:
    // The back key takes the same way out as the action for leaving, so listeners need to handle
    // only one.
    void backKeyHandler() override { click(LEAVE); }
    void destroy() override { setGridDP({}); }
};

}

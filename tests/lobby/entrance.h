/*
 * Sets up a signed-in player on a fake server and gives the lobby tests the means to enter a
 * screen and check where it leads. One user record is shared by the fixture and the server's
 * handler, so a test changes the record and then fetches the user data again. To enter a screen,
 * the mediator is added first, then the view is made and announced, and the clock is stepped for
 * the answers.
 */
#pragma once

#include "controls/frame/mapplication.h"
#include "controls/popups/zalert.h"
#include "lobby/registration.h"
#include "models/requests/changescreenlvo.h"
#include "models/requests/gamerequests.h"
#include "models/requests/playgamevo.h"
#include "models/requests/popuprequests.h"
#include "session/atserver.h"
#include "session/user/loginstate.h"
#include "settings/config/coresettings.h"
#include "settings/texts/res.h"
#include "settings/vocabulary/enum.h"
#include "settings/vocabulary/mconst.h"
#include "support/testwindow.h"

namespace mj {

/// A signed-in player in front of the first screen, whose mediator and view come together as the navigator
/// would bring them.
class AtEntrance : public AtServer
{
protected:
    // Settings are left out here; a fixture that needs them sets them before userDataArrive(). The
    // handler reads the record when it is asked, so later changes reach the next answer.
    AtEntrance()
    {
        edition(Enum::Partner::QUENFALL);
        record->UserId = 789;
        record->Profile = std::make_shared<UserProfileDTO>();
        record->Profile->UserName = "Ann";
        record->Account = std::make_shared<UserAccountDTO>();
        record->Statistics = std::make_shared<UserStatisticsDTO>();
        record->Rating = std::make_shared<UserRatingDTO>();
        record->Rating->Ratings = RecordList<TypeRatingDTO>::empty();
        server.on("User.GetInfo",
                  [this](const QVariantList&) { return FakeServer::result(RecordPtr(record)); });
    }

    static void edition(int partner)
    {
        CoreSettings::setConfig(
            "<config><channels><channel id='amf' endpoint='https://h/g'/></channels><pid>" +
            QByteArray::number(partner) + "</pid></config>");
    }
    void userDataArrive()
    {
        user->getInfo(user->sessionKey());
        step(10);
    }
    template <class M, class V>
    V* enter()
    {
        // A test that has already fetched the data keeps them.
        if (!user->playerInfo()) userDataArrive();
        // The mediator has to be listening before VIEW_ADDED is sent, or it would miss its view.
        Notifier::facade().addMediator(std::make_shared<M>());
        auto* view = new V(app.navigator());
        Notifier::notify(MConst::NAVIGATION::VIEW_ADDED, view);
        step(10);
        return view;
    }
    /// The same in a window, as a phone and as a tablet: each item that is clicked has to ask for its screen.
    template <class M, class V>
    void checkWays(const QHash<QString, QString>& ways, const std::function<void(WindowDriver&)>& more = {})
    {
        registerLobby();
        userDataArrive();
        const Heard heard({MConst::NAVIGATION::CHANGE_SCREEN});
        // Few pixels are drawn faster.
        for (const char* name : {"568x320@163", "1024x768@132"}) {
            device.setScreen(name);
            TestWindow window(app);

            Notifier::facade().addMediator(std::make_shared<M>());
            // The push may take a while, so the wait below is for the active view to differ from
            // this one.
            const ViewExt* before = app.navigator()->activeView();
            app.navigator()->pushView(viewFactory<V>());
            ASSERT_TRUE(until([&] { return app.navigator()->activeView() != before; }));
            Notifier::notify(MConst::NAVIGATION::VIEW_ADDED, app.navigator()->activeView());
            for (auto way = ways.begin(); way != ways.end(); ++way) {
                // A failed ASSERT leaves this function only; the calling test goes on.
                ASSERT_TRUE(window.click(way.key())) << qPrintable(way.key());
                EXPECT_EQ(heard.body(MConst::NAVIGATION::CHANGE_SCREEN).name, way.value());
            }
            if (more) more(window);
            Notifier::facade().dropMediator(M::NAME);
        }
    }
    /// The messages of all open alerts.
    static std::string alerts()
    {
        QStringList texts;
        for (const ZAlert* alert : ZAlert::openAlerts())
            texts << alert->message();
        return texts.join('|').toStdString();
    }
    void press(unsigned flag)
    {
        // An alert has to be open: last() needs a list that isn't empty.
        ZAlert::openAlerts().last()->buttonPressed(flag);
        step(500);
    }

    const std::shared_ptr<UserInfoStoreDTO> record = std::make_shared<UserInfoStoreDTO>();
    MApplication app;
};

}

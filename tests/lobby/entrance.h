#pragma once

#include "controls/mapplication.h"
#include "controls/zalert.h"
#include "models/changescreenlvo.h"
#include "session/atserver.h"
#include "settings/coresettings.h"
#include "settings/enum.h"
#include "settings/mconst.h"
#include "settings/mobilecore.h"
#include "settings/res.h"
#include "support/fakeplatform.h"

namespace mj {

/// A signed-in player in front of the first screen, whose mediator and view come together as the navigator
/// would bring them.
class AtEntrance : public AtServer
{
protected:
    AtEntrance()
    {
        edition(Enum::Partner::QUENFALL);
        Res::getInstance().setLoadedLang("en_US");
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
    ~AtEntrance() override
    {
        ZAlert::removeAll();
        step(1000);
        MobileCore::loggedAsGuest = MobileCore::wantsToRegister = false;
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
        if (!user->playerInfo()) userDataArrive();
        Notifier::facade().addMediator(std::make_shared<M>());
        auto* view = new V(app.navigator());
        Notifier::notify(MConst::NAVIGATION::VIEW_ADDED, QVariant::fromValue<QObject*>(view));
        step(10);
        return view;
    }
    /// The titles and messages of all open alerts.
    static std::string alerts()
    {
        QStringList texts;
        for (const ZAlert* alert : ZAlert::openAlerts())
            texts << alert->message();
        return texts.join('|').toStdString();
    }
    void press(unsigned flag)
    {
        ZAlert::openAlerts().last()->buttonPressed(flag);
        step(500);
    }

    FakePlatform& device = FakePlatform::install("phone");
    const std::shared_ptr<UserInfoStoreDTO> record = std::make_shared<UserInfoStoreDTO>();
    MApplication app;
};

}

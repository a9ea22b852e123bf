#pragma once

#include "base/clock.h"
#include "chat/chats/chatmanager.h"
#include "chat/registration.h"
#include "controls/frame/mapplication.h"
#include "gamescreen/frame/qelgameview.h"
#include "gamescreen/registration.h"
#include "settings/sound/audiomanager.h"
#include "settings/vocabulary/events.h"
#include "support/fixture.h"

#include <QFileInfo>
#include <QJsonDocument>

namespace mj {

/// A game screen without a controller: what it raises and what it plays is written down.
class AtTheScreen : public Fixture
{
protected:
    AtTheScreen()
    {
        registerChat();
        registerGameScreen();
        Clock::setSource([start = Scheduler::now()] {
            return QDateTime::fromMSecsSinceEpoch(1'700'000'000'000 + qRound64(Scheduler::now() - start));
        });
        AudioManager::isSound = true;
        AudioManager::setOutput(std::make_unique<Ear>(m_sounds));
        view.listen<ActionEvent>(ActionEvent::ACTION, &view, [this](ActionEvent& event) {
            const QByteArray json =
                QJsonDocument::fromVariant(QVariantList{event.data()}).toJson(QJsonDocument::Compact);
            const QString data = QString(json.mid(1).chopped(1)).remove('"');
            if (hearsBars == (event.action() == GameViewAction::BAR_UPDATED))
                m_actions << (event.data().isValid() ? event.action() + ':' + data : event.action());
        });
    }
    ~AtTheScreen() override
    {
        AudioManager::setOutput(nullptr);
        ChatManager::dispose();
    }

    /// Both give what has come since they were last asked.
    std::string actions() { return std::exchange(m_actions, {}).join(' ').toStdString(); }
    std::string sounds() { return std::exchange(m_sounds, {}).join(' ').toStdString(); }

    static ITableView::Player player(int id, const QString& name, const QString& location)
    {
        const auto player = std::make_shared<GameUserInfoModel>();
        player->setUserId(id);
        player->setUserName(name);
        player->setLocation(location);
        player->setRealside("e");
        player->setIsInGame(true);
        return player;
    }
    void offerAutoPass()
    {
        view.setAutoPassOptions(
            {{"Ask", 0, "rlm_default"}, {"Chow", 1, "rlm_ichow"}, {"Pung", 2, "rlm_ipung"}});
        view.setAutoPassOption(0);
    }

    MApplication app;
    QelGameView view{&app};
    /// Either the name bars' reports are written down, or all other actions.
    bool hearsBars = false;

private:
    struct Ear : SoundOutput {
        explicit Ear(QStringList& heard)
            : heard(heard)
        {
        }
        void play(const QString& file, double) override { heard << QFileInfo(file).baseName(); }
        QStringList& heard;
    };
    QStringList m_actions;
    QStringList m_sounds;
};

}

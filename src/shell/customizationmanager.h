#pragma once

#include "bus/mediator.h"

namespace mj {

class QLoader;
class QLoaderEvent;

/// Makes the client what the launch, the configuration and the user's language want it to be; while it is
/// built it begins to load, and the login follows when all is there. Also opens web pages.
class CustomizationManager : public Mediator
{
    Q_OBJECT
public:
    static constexpr Name NAME{u"net.kelstrom.game.mahjong.view.mediators.system.CustomizationManager"};

    explicit CustomizationManager(QObject* application);

    void onDropped() override;

private:
    void load();
    void onItemLoaded(const QLoaderEvent& event);
    void buildTextures();
    void onLoaded();

    void followProfile();
    void chooseLanguage(int language);
    void applyLanguage(int language);

    void openPage(const QString& page, const QString& extraQuery = {});
    void onSystemClick(const QVariantMap& click);

    std::shared_ptr<QLoader> m_queue;
    int m_language;
    bool m_hasFollowed = false;
    QByteArray m_atlas;
    QByteArray m_normalMap;
};

}

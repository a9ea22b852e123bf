/*
 * Offers skins the texts, pictures and metrics of the client through one shared object.
 * registerTypes makes that object known to QML under the name Ui, along with GradientText and the
 * skins of the basic controls. A change of language is passed on as textsChanged, upon which
 * bindings that read texts are evaluated again.
 */
#include "controls/ui.h"

#include "controls/gradienttext.h"
#include "controls/skins.h"
#include "settings/picturecatalogue.h"
#include "settings/res.h"
#include "settings/screencore.h"

#include <QtQml>

namespace mj {

QString UiTexts::value(const QString& key) const
{
    return Res::getValue(key);
}

Ui& Ui::instance()
{
    // Made at the first call and not deleted, so it lasts as long as the process.
    static auto* ui = new Ui;
    return *ui;
}

Ui::Ui()
{
    // Keeps the QML engine from deleting an object that C++ still points to.
    QQmlEngine::setObjectOwnership(this, QQmlEngine::CppOwnership);
    Res::getInstance().listen(ResourcesEvent::EVENT_LANG_CHANGED_SUCCESS, this,
                              [this](Event&) { Q_EMIT textsChanged(); });
}

QUrl Ui::picture(const QString& name) const
{
    if (name.isEmpty()) return {};
    const auto known = m_pictures.constFind(name);
    if (known != m_pictures.constEnd()) return *known;
    // An empty result is kept as well, so a name is looked up once, with the density of that
    // moment.
    return *m_pictures.insert(name, pictureFile(name, ScreenCore::applicationDPI()));
}

void Ui::registerTypes()
{
    qmlRegisterType<GradientText>("Mahjong.Native", 1, 0, "GradientText");
    qmlRegisterSingletonInstance("Mahjong.Native", 1, 0, "Ui", &instance());
    Skins::add("Controls", {
                               {"MApplication", "", "MAppSkin_1"},
                               {"ViewNavigator", "", "ViewNavigatorSkin"},
                               {"PopupLayer", "", "PopupLayerSkin"},
                               {"HomeView", "", "HomeViewSkin"},
                               {"MPanel", "", "MPanelSkin"},
                               {"ZAlert", "", "ZAlertSkin"},
                               {"BubbleTip", "", "BubbleTipSkin"},
                               {"SimpleAlert", "", "SimpleAlertSkin"},
                           });
}

double Ui::dp() const
{
    // A tablet is held farther away, so the same size in inches looks smaller.
    return ScreenCore::densityRatio() * (ScreenCore::isTablet() ? 1.2 : 1.0);
}

bool Ui::isTablet() const
{
    return ScreenCore::isTablet();
}

QString Ui::fontFamily() const
{
    return "Noto Sans";
}

}

/*
 * Gives all skins one shared source of screen measures, fonts, texts and picture files. Measures
 * and texts are fetched from the settings code at each request, and signals tell the bindings when
 * to ask again: after a new window size, a new language or a move of the on-screen keyboard.
 * Picture addresses are kept by name once they have been found.
 */
#include "controls/frame/ui.h"

#include "controls/frame/skins.h"
#include "settings/device/platform.h"
#include "settings/device/screencore.h"
#include "settings/pictures/picturecatalogue.h"
#include "settings/texts/fonts.h"
#include "settings/texts/res.h"
#include "settings/texts/textstyles.h"

#include <QGuiApplication>
#include <QInputMethod>
#include <QQmlEngine>
#include <QRectF>
#include <QStyleHints>

#include <algorithm>

namespace mj {

QString UiTexts::value(const QString& key) const
{
    return Res::getValue(key);
}

QString UiTexts::labelled(const QString& key, const QString& value) const
{
    return Res::labelled(Res::getValue(key), value);
}

Ui& Ui::instance()
{
    // Never deleted, so it isn't torn down at exit after the application object. The constructor
    // uses QGuiApplication, so the first call has to come once that exists.
    static auto* ui = new Ui;
    return *ui;
}

Ui::Ui()
{
    // Every engine is handed this one object; without the note, an engine that is destroyed would
    // delete it for the others.
    QQmlEngine::setObjectOwnership(this, QQmlEngine::CppOwnership);
    Res::getInstance().listen(ResourcesEvent::EVENT_LANG_CHANGED_SUCCESS, this,
                              [this](Event&) { Q_EMIT textsChanged(); });
    // Qt Quick loses the release of a quick second tap that nobody takes as a double one. Each tap counts
    // here.
    QGuiApplication::styleHints()->setMouseDoubleClickInterval(0);
    const QInputMethod* keyboard = QGuiApplication::inputMethod();
    connect(keyboard, &QInputMethod::keyboardRectangleChanged, this, [this, keyboard] {
        const QRectF place = keyboard->keyboardRectangle();
        // An empty rectangle may have its top at 0, which would read as a keyboard over the whole
        // window. Infinity lies below any window height instead.
        setKeyboardTop(place.isEmpty() ? std::numeric_limits<double>::infinity() : place.top());
    });
}

QUrl Ui::picture(const QString& name) const
{
    if (name.isEmpty()) return {};
    const auto known = m_pictures.constFind(name);
    if (known != m_pictures.constEnd()) return *known;
    // Chosen once per name, with the density at that moment, and kept as long as this object
    // lives; an empty result is kept, too.
    return *m_pictures.insert(name, pictureFile(name, ScreenCore::applicationDPI()));
}

QUrl Ui::largePicture(const QString& name) const
{
    // Goes past m_pictures: that is keyed by the name alone, so the two sizes would be mistaken
    // for each other.
    return pictureFile(name);
}

void Ui::registerTypes()
{
    Skins::add("Controls", {
                               {"MApplication", "", "MAppSkin_1"},
                               {"ViewNavigator", "", "ViewNavigatorSkin"},
                               {"PopupLayer", "", "PopupLayerSkin"},
                               {"HomeView", "", "HomeViewSkin"},
                               {"MPanel", "", "MPanelSkin"},
                               {"MUserAvatar", "", "MUserAvatarSkin"},
                               {"PlayerBelt", "", "PlayerBeltSkin"},
                               {"PlayerBelt", "compact", "PlayerBeltCompactSkin"},
                               {"PlayerBelt", "friend", "PlayerBeltFriendSkin"},
                               {"PlayerBelt", "header", "PlayerBeltHeaderSkin"},
                               {"GSButtonBar", "", "GSButtonBarSkin"},
                               {"GameActionButtonBar", "", "GameActionButtonBarSkin"},
                               {"DataGrid", "", "DGSkin"},
                               {"DataGrid", "gradient", "EGDGGradientSkin"},
                               {"ZAlert", "", "ZAlertSkin"},
                               {"BubbleTip", "", "BubbleTipSkin"},
                               {"SimpleAlert", "", "SimpleAlertSkin"},
                               {"FloatingMenu", "", "FMLinearSkin"},
                               {"FloatingMenu", "fmLinearIcon", "FMLinearIconSkin"},
                               {"FloatingMenu", "fmFACLinear", "FACLinearIconSkin"},
                               {"FloatingMenu", "fmRadial", "FMRadialSkin"},
                               {"FloatingMenu", "fmRadial9", "FMRadial9Skin"},
                           });
}

void Ui::setWindowSize(const QSize& size)
{
    // The size is stored before the signal, because bindings read the measures again while it is
    // sent.
    if (Platform::instance().windowSize() == size) return;
    Platform::instance().setWindowSize(size);
    Q_EMIT metricsChanged();
}

double Ui::dp() const
{
    // A tablet is held farther away, so the same size in inches looks smaller. A computer's screen is farther
    // still: there its size in pixels tells more.
    const double held = ScreenCore::densityRatio() * (ScreenCore::isTablet() ? 1.2 : 1.0);
    // With a density ratio of 2, a phone of 200 DPI or more gets 2 and a tablet 2.4. Below 200 DPI
    // the largest of three counts: a ratio of 0.6 on a width of 1920 gives 1920 / 1536 = 1.25, and
    // on a width of 1366 the floor of 1.
    return ScreenCore::screenDPI() < 200 ? std::max({held, 1.0, ScreenCore::screenWidth() / 1536}) : held;
}

bool Ui::isTablet() const
{
    return ScreenCore::isTablet();
}

bool Ui::isRoomy() const
{
    // A height of 1080 pixels at a dp of 3 makes 360, which is not roomy; 1600 at 2 makes 800,
    // which is.
    return ScreenCore::screenHeight() / dp() > 520;
}

double Ui::sideInset() const
{
    return Platform::instance().sideInset();
}

double Ui::screenRatio() const
{
    return ScreenCore::screenRatio();
}

double Ui::applicationDPI() const
{
    return ScreenCore::applicationDPI();
}

int Ui::sspx(double size) const
{
    return mj::sspx(size);
}

double Ui::fontSize(const QString& styleName) const
{
    return TextStyles::fontSize(styleName);
}

double Ui::gridHeaderFontSize() const
{
    return TextStyles::gridHeaderFontSize();
}

void Ui::setKeyboardTop(double y)
{
    if (m_keyboardTop == y) return;
    m_keyboardTop = y;
    Q_EMIT keyboardTopChanged();
}

void Ui::setTableAwaited(bool awaited)
{
    // The exchange stores the new value before the signal goes out, so a listener that reads the
    // property back gets it.
    if (std::exchange(m_tableAwaited, awaited) != awaited) Q_EMIT tableAwaitedChanged();
}

void Ui::setLineLost(bool lost)
{
    if (std::exchange(m_lineLost, lost) != lost) Q_EMIT lineLostChanged();
}

QString Ui::fontFamily() const
{
    return Fonts::textFamily();
}

QString Ui::iconFamily() const
{
    return Fonts::iconFamily();
}

}

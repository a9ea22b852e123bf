#include "settings/device/androidplatform.h"

#ifdef Q_OS_ANDROID

#include <QGuiApplication>

namespace mj {

namespace {

using Android = QNativeInterface::QAndroidApplication;

/// Long enough for a call or a message in the middle of a deal; a forgotten client mustn't drain the battery.
constexpr jlong BackgroundMs = 10L * 60 * 1000;
/// The first version with VibrationEffect.
constexpr int EffectsSdk = 26;
/// The first version that tells of cameras in the screen.
constexpr int CutoutsSdk = 28;
/// What newer versions tell every application in place of the device's own address.
const QString hiddenAddress = "02:00:00:00:00:00";

QJniObject activity()
{
    return {jobject(Android::context())};
}

QJniObject systemService(const QString& name)
{
    return activity().callObjectMethod("getSystemService", "(Ljava/lang/String;)Ljava/lang/Object;",
                                       QJniObject::fromString(name).object<jstring>());
}

QString buildText(const char* className, const char* field)
{
    return QJniObject::getStaticObjectField(className, field, "Ljava/lang/String;").toString();
}

QJniObject newWakeLock()
{
    const QJniObject power = systemService("power");
    if (!power.isValid()) return {};
    const jint level = QJniObject::getStaticField<jint>("android/os/PowerManager", "PARTIAL_WAKE_LOCK");
    QJniObject lock =
        power.callObjectMethod("newWakeLock", "(ILjava/lang/String;)Landroid/os/PowerManager$WakeLock;",
                               level, QJniObject::fromString("mahjong:table").object<jstring>());
    // So it may be released though its time has run out, or it was never taken.
    if (lock.isValid()) lock.callMethod<void>("setReferenceCounted", "(Z)V", jboolean(JNI_FALSE));
    return lock;
}

}

AndroidPlatform::AndroidPlatform()
    : m_vibrator(systemService("vibrator"))
    , m_wakeLock(newWakeLock())
    , m_stateChanges(QObject::connect(qGuiApp, &QGuiApplication::applicationStateChanged, qGuiApp,
                                      [this] { holdProcessor(); }))
{
}

AndroidPlatform::~AndroidPlatform()
{
    QObject::disconnect(m_stateChanges);
}

QSize AndroidPlatform::resolution() const
{
    // At the launch the screen may not have turned yet.
    const QSize size = QtPlatform::resolution();
    return size.width() < size.height() ? size.transposed() : size;
}

double AndroidPlatform::sideInset() const
{
    if (Android::sdkVersion() < CutoutsSdk) return 0;
    // Each of them is missing until the window stands, and the last one where the screen has no camera.
    QJniObject part = activity();
    for (const auto& [method, type] : {std::pair("getWindow", "()Landroid/view/Window;"),
                                       {"getDecorView", "()Landroid/view/View;"},
                                       {"getRootWindowInsets", "()Landroid/view/WindowInsets;"},
                                       {"getDisplayCutout", "()Landroid/view/DisplayCutout;"}}) {
        if (part.isValid()) part = part.callObjectMethod(method, type);
    }
    if (!part.isValid()) return 0;
    return std::max(part.callMethod<jint>("getSafeInsetLeft"), part.callMethod<jint>("getSafeInsetRight"));
}

QString AndroidPlatform::versionText() const
{
    return "AND " + buildText("android/os/Build$VERSION", "RELEASE");
}

QString AndroidPlatform::deviceModel() const
{
    return buildText("android/os/Build", "MANUFACTURER") + ' ' + buildText("android/os/Build", "MODEL");
}

QList<Platform::NetworkInterface> AndroidPlatform::networkInterfaces() const
{
    // Guests are known by their address: with this one they would all share an account.
    auto interfaces = QtPlatform::networkInterfaces();
    for (NetworkInterface& interface : interfaces)
        if (interface.hwAddress == hiddenAddress) interface.hwAddress.clear();
    return interfaces;
}

bool AndroidPlatform::canVibrate() const
{
    return m_vibrator.isValid() && m_vibrator.callMethod<jboolean>("hasVibrator", "()Z");
}

void AndroidPlatform::vibrate(int ms)
{
    if (!m_vibrator.isValid() || ms <= 0) return;
    if (Android::sdkVersion() < EffectsSdk) return m_vibrator.callMethod<void>("vibrate", "(J)V", jlong(ms));
    const char* effects = "android/os/VibrationEffect";
    const QJniObject pulse = QJniObject::callStaticObjectMethod(
        effects, "createOneShot", "(JI)Landroid/os/VibrationEffect;", jlong(ms),
        QJniObject::getStaticField<jint>(effects, "DEFAULT_AMPLITUDE"));
    m_vibrator.callMethod<void>("vibrate", "(Landroid/os/VibrationEffect;)V", pulse.object());
}

void AndroidPlatform::keepAwake(bool on)
{
    // A window's flags belong to the system's own UI thread, which is not Qt's.
    Android::runOnAndroidMainThread([on] {
        const QJniObject window = activity().callObjectMethod("getWindow", "()Landroid/view/Window;");
        const jint flag = QJniObject::getStaticField<jint>("android/view/WindowManager$LayoutParams",
                                                           "FLAG_KEEP_SCREEN_ON");
        if (window.isValid()) window.callMethod<void>(on ? "addFlags" : "clearFlags", "(I)V", flag);
    });
}

void AndroidPlatform::runInBackground(bool on)
{
    m_runsInBackground = on;
    holdProcessor();
}

void AndroidPlatform::holdProcessor()
{
    if (!m_wakeLock.isValid()) return;
    if (m_runsInBackground && QGuiApplication::applicationState() != Qt::ApplicationActive)
        m_wakeLock.callMethod<void>("acquire", "(J)V", BackgroundMs);
    else
        m_wakeLock.callMethod<void>("release", "()V");
}

}

#endif

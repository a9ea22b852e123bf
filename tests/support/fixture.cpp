/*
 * Keeps tests from affecting one another through process-wide state, and makes a test fail on
 * errors that were caught without being announced. CleanSlate prepares a fake device and English
 * texts before a test and takes down bus, settings, stores and scheduler after it. Texts given to
 * expectCaught() are ticked off by onCaught(), and those that never came are reported at the end
 * of the test.
 */
#include "support/fixture.h"

#include "base/clock.h"
#include "base/log.h"
#include "bus/applicationfacade.h"
#include "settings/config/coresettings.h"
#include "settings/config/partnersettings.h"
#include "settings/sound/audiomanager.h"
#include "settings/stores/localstorage.h"
#include "settings/stores/localstore.h"
#include "settings/texts/formatterslib.h"
#include "settings/texts/res.h"

#include <QMap>

namespace mj {

namespace {

/// The texts of expectCaught(), and whether each has come.
QMap<QString, bool> expectedCatches;

// One message may tick off several texts, and a text may come more than once. hasCome refers to
// the value in the map, so the assignment is kept there.
void onCaught(const QString& caught)
{
    bool isExpected = false;
    for (auto [text, hasCome] : expectedCatches.asKeyValueRange())
        if (caught.contains(text)) hasCome = isExpected = true;
    if (!isExpected) ADD_FAILURE() << "Caught, but not expected: " << caught.toStdString();
}

void emptyBus()
{
    auto& facade = ApplicationFacade::getInstance();
    AsyncCommand::abandonAll();
    facade.dropAllMediators();
    facade.dropAllProxies();
    facade.dropAllCommands();
}

void forgetSettings()
{
    SharedInstances::forgetAll();
    CoreSettings::forget();
    PartnerSettings::SETTINGS = {};
    PartnerSettings::inviteMeTo.reset();
    AudioManager::isMuted = AudioManager::isSound = AudioManager::isVoiceChat = false;
    AudioManager::isTileName = AudioManager::isTileComb = false;
    Res::NMJLCardVersion.clear();
}

void speakEnglish()
{
    // Reading the texts takes longer than most tests.
    if (Res::locale() != "en_US" || Res::getValue("UI.Basic.OK") == Res::UNDEF.str())
        Res::getInstance().setLoadedLang("en_US");
    FormattersLib::update();
}

}

// Runs while the members of the test's fixture still exist; OnTestEnd() comes only after they are
// destroyed and empties the bus again.
void Fixture::TearDown()
{
    emptyBus();
}

void expectCaught(const QString& text)
{
    expectedCatches.insert(text, false);
}

void CleanSlate::OnTestStart(const testing::TestInfo&)
{
    Log::watchCaught(onCaught);
    if (qEnvironmentVariableIsSet("MAHJONG_LOG")) Log::addTarget(std::make_shared<ConsoleLogTarget>());
    FakePlatform::install("phone");
    // Its next answer tells the store that this device has a keystore.
    LocalStorage::removeValue({});
    speakEnglish();
}

void CleanSlate::OnTestEnd(const testing::TestInfo&)
{
    Log::removeAllTargets();
    Clock::setSource({});
    emptyBus();
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    forgetSettings();
    // Must come before the platform is removed, because its storage folder goes with it.
    LocalStore::flush();
    Scheduler::forget();
    // Once more, for objects that the steps since the first round have marked for deletion.
    QCoreApplication::sendPostedEvents(nullptr, QEvent::DeferredDelete);
    Platform::set(nullptr);
    for (const char* variable : {"MAHJONG_CA", "MAHJONG_GAME_ID_KEY"})
        qunsetenv(variable);

    for (const QString& text : std::exchange(expectedCatches, {}).keys(false))
        ADD_FAILURE() << "Expected, but never caught: " << text.toStdString();
}

}

/*
 * Checks which sound files AudioManager hands to its output, at what volume, and what it logs when
 * a sound cannot be played. The manager's settings are static, so the fixture installs a recording
 * output, a log target and open switches before each test, and puts volume and output back
 * afterwards. A test calls the play methods and then compares the recorded paths or log lines. The
 * last test asks for long lists of names and codes and expects none to be reported missing.
 */
#include "settings/sound/audiomanager.h"

#include "base/log.h"
#include "settings/datafolder.h"
#include "settings/sound/audio.h"
#include "settings/vocabulary/enum.h"
#include "support/fixture.h"

#include <gmock/gmock.h>

namespace mj {

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Refers to the fixture's variables instead of keeping its own, because ownership of the output
// passes to AudioManager while the tests still have to read the results.
struct Heard : SoundOutput {
    explicit Heard(QStringList& files, double& volume)
        : files(files)
        , volume(volume)
    {
    }
    void play(const QString& file, double at) override
    {
        // Cuts by length without looking at the prefix: with a data directory of /d, the path
        // /d/sounds/game/Tile.wav loses ten characters and is kept as game/Tile.wav. The
        // expectations therefore do not depend on where the data lie.
        files += file.mid((Platform::instance().dataDir() + "/sounds/").size());
        volume = at;
    }
    QStringList& files;
    double& volume;
};

struct Lines : LogTarget {
    void write(const LogLine& line) override { lines += line.message; }
    QStringList lines;
};

class AudioManagerTest : public Fixture
{
protected:
    void SetUp() override
    {
        AudioManager::setOutput(std::make_unique<Heard>(heard, volume));
        Log::addTarget(log);
        allow(true, true, true, true);
    }
    // The destructor body runs before the members are destroyed, so the output that refers to
    // heard and volume is replaced while both still exist. The level 0.5 is the one the volume
    // test expects to start from.
    ~AudioManagerTest() override
    {
        AudioManager::setVolume(0.5);
        AudioManager::setOutput(nullptr);
    }
    static void allow(bool sound, bool voiceChat, bool tileName, bool tileComb)
    {
        AudioManager::isSound = sound;
        AudioManager::isVoiceChat = voiceChat;
        AudioManager::isTileName = tileName;
        AudioManager::isTileComb = tileComb;
    }
    // Makes one call for each switch, and two for isTileComb, which rules both claim methods.
    // Clearing first means the result holds just what this round let through, in call order.
    QStringList playAll()
    {
        heard.clear();
        AudioManager::playSound(Audio::Sounds::Game::TILE);
        AudioManager::playVoice(Enum::Gender::Female, 101);
        AudioManager::playTileName(Enum::Gender::Male, 15);
        AudioManager::playTileComb(Enum::Gender::Undefined, "kong");
        AudioManager::playTileCombJapanese(Enum::Gender::Female, "riichi");
        return heard;
    }

    QStringList heard;
    // No test expects -1, so a matching volume proves that play() was reached.
    double volume = -1;
    std::shared_ptr<Lines> log = std::make_shared<Lines>();
};

}

TEST_F(AudioManagerTest, EachSwitchRulesItsOwnSounds)
{
    // The gender picks the folder: Female gives g20, Male gives g10, and Undefined falls back to
    // g10. The Japanese form of a claim adds _J to the file name.
    const QString tile = "game/Tile.wav", phrase = "voiceChat/g20/HiEveryone.wav",
                  name = "voices/g10/tile15.wav", claim = "voices/g10/kong.wav",
                  japanese = "voices/g20/riichi_J.wav";
    EXPECT_THAT(playAll(), ElementsAre(tile, phrase, name, claim, japanese));
    allow(true, false, false, false);
    EXPECT_THAT(playAll(), ElementsAre(tile));
    allow(false, true, false, false);
    EXPECT_THAT(playAll(), ElementsAre(phrase));
    allow(false, false, true, false);
    EXPECT_THAT(playAll(), ElementsAre(name));
    allow(false, false, false, true);
    EXPECT_THAT(playAll(), ElementsAre(claim, japanese));
    allow(false, false, false, false);
    EXPECT_THAT(playAll(), IsEmpty());
    allow(true, true, true, true);
    // The switches are all on again at this point, so the silence comes from isMuted alone.
    AudioManager::isMuted = true;
    EXPECT_THAT(playAll(), IsEmpty());
    // A sound that is switched off or muted is skipped without a warning, unlike one that does not
    // exist.
    EXPECT_THAT(log->lines, IsEmpty());
}

TEST_F(AudioManagerTest, OutOfSightOnlyWhatCallsHimBackIsHeard)
{
    device.isHidden = true;
    EXPECT_THAT(playAll(), IsEmpty());
    for (const Name& name :
         {Audio::Sounds::Main::INVITE, Audio::Sounds::Game::SECONDS_TIMER, Audio::Sounds::Game::SECONDS_TB})
        AudioManager::playSound(name);
    // playAll() emptied the list and added nothing to it, so these three entries belong to the
    // loop.
    EXPECT_EQ(heard.size(), 3);
}

TEST_F(AudioManagerTest, TheVolumeHoldsForWhatStartsNext)
{
    AudioManager::playSound(Audio::Sounds::Game::TILE);
    EXPECT_EQ(volume, 0.5);
    AudioManager::setVolume(35 / 100.0);
    AudioManager::playSound(Audio::Sounds::Game::TILE);
    // Exact comparison works because 35 / 100.0 rounds to the same double as the literal 0.35.
    EXPECT_EQ(volume, 0.35);
}

TEST_F(AudioManagerTest, AMissingSoundIsAWarningAndNoMore)
{
    // Phrase 412 has no name, so the id stops after the dot. The phrase ranges in the last test
    // leave out the same number, going from 411 to 413.
    AudioManager::playVoice(Enum::Gender::Male, 412);
    AudioManager::playSound("assets.sounds.game");
    // Read as a file path this would lead back to game/Tile, yet as an id it is unknown.
    AudioManager::playSound("assets.sounds.game/../game/Tile");
    AudioManager::playSound("");
    EXPECT_THAT(heard, IsEmpty());
    EXPECT_THAT(log->lines,
                ElementsAre("playSoundById(): no sound with requested id=assets.sounds.voiceChat.g10.",
                            "playSoundById(): no sound with requested id=assets.sounds.game",
                            "playSoundById(): no sound with requested id=assets.sounds.game/../game/Tile",
                            "playSoundById(): no sound with requested id="));
}

TEST_F(AudioManagerTest, AFailingDeviceDisturbsNobody)
{
    struct Broken : SoundOutput {
        void play(const QString&, double) override { throw Failure("no air"); }
    };
    AudioManager::setOutput(std::make_unique<Broken>());
    AudioManager::playSound(Audio::Sounds::Game::TILE);
    // Has to be an ASSERT, since the next check indexes the first line and must not run on an
    // empty list.
    ASSERT_EQ(log->lines.size(), 1);
    EXPECT_TRUE(log->lines[0].startsWith(
        "Catch playSoundById(): assets.sounds.game.Tile\nMessage: no air\nDetails: "));
}

TEST_F(AudioManagerTest, EverySoundThatTheClientNamesWasMade)
{
    namespace Main = Audio::Sounds::Main;
    namespace Game = Audio::Sounds::Game;
    for (const Name& name : {Main::MENU_CLICK,
                             Main::BALOON,
                             Main::WIN,
                             Main::COINS,
                             Main::INVITE,
                             Main::CLICK,
                             Main::SLIDE_OPEN,
                             Main::SLIDE_CLOSE,
                             Game::TILE,
                             Game::TILE_SLOT,
                             Game::TILE_SLOT_DOUBLE,
                             Game::TILE_CLICK,
                             Game::PASS,
                             Game::WALL_SLOTS,
                             Game::DICES,
                             Game::RIICHI,
                             Game::DORA,
                             Game::WRONG_MJ,
                             Game::START_GAME,
                             Game::LIGHTING,
                             Game::TABLE_TURNING,
                             Game::WINNER,
                             Game::CHIP_DROP,
                             Game::CHIPS_DROP,
                             Game::COIN_DROP,
                             Game::COINS_DROP,
                             Game::SECONDS_TIMER,
                             Game::SECONDS_TB,
                             Game::DRAGON_FLIGHT,
                             Audio::Sounds::Chat::NEW_MESSAGE})
        AudioManager::playSound(name);
    for (int gender : {Enum::Gender::Male, Enum::Gender::Female}) {
        // Both ends are included, which gives 18 + 22 + 13 + 12 + 12 + 12 = 89 phrases for each
        // gender.
        for (auto [first, last] :
             {std::pair{100, 117}, {200, 221}, {300, 312}, {400, 411}, {413, 424}, {500, 511}})
            for (int phrase = first; phrase <= last; ++phrase)
                AudioManager::playVoice(gender, phrase);
        // The kinds add up to 9 + 9 + 9 + 3 + 4 + 4 + 4 + 1 = 43.
        for (auto [first, last] :
             {std::pair{11, 19}, {21, 29}, {31, 39}, {41, 43}, {51, 54}, {61, 64}, {71, 74}, {81, 81}})
            for (int kind = first; kind <= last; ++kind)
                AudioManager::playTileName(gender, kind);
        for (const char* claim : {"chow", "pung", "kong", "quint", "sextet", "mahjong", "mahjong_self"}) {
            AudioManager::playTileComb(gender, claim);
            AudioManager::playTileCombJapanese(gender, claim);
        }
    }
    EXPECT_THAT(log->lines, IsEmpty());
    // With seven claims in two forms that makes 30 + 2 * 146 = 322 sounds. The count catches a
    // sound that was dropped without a log line, which the check above would miss.
    EXPECT_EQ(heard.size(), 30 + 2 * (89 + 43 + 14));
}

}

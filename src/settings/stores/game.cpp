/*
 * Supplies the read and accept rules for settings that a plain default cannot serve, and loads and
 * saves the automatic seating wishes as one JSON record. A Setting calls its read function with
 * the store and key on every read, and its accept function on a write, before the value is stored.
 * Several read functions write back what they return, so a mere read can change the store.
 */
#include "settings/stores/game.h"

#include "base/log.h"
#include "settings/device/platform.h"
#include "settings/vocabulary/enum.h"

namespace mj::stores {

namespace {
int systemLanguageId(const QString& system)
{
    using namespace Enum::Language;
    static const QHash<QString, int> ids{
        {"fr", FRENCH},   {"es", SPANISH},           {"ru", RUSSIAN},
        {"ja", JAPANESE}, {"zh-CN", CHINESE_SIMPLE}, {"zh-TW", CHINESE_TRAD}};
    // A language outside the table, such as "de" or a bare "zh", gives ENGLISH.
    return ids.value(system, ENGLISH);
}

template <class T>
T keep(LocalStore& store, const QString& key, const T& value)
{
    store.setValue(key, value);
    return value;
}

const QString preferencesKey = "autoSeatPreferences";
}

int Game::readLastUsedLangId(LocalStore& store, const QString& key)
{
    const QString category = "net.kelstrom.game.mahjong.core.Game";
    const QJsonValue stored = store.value(key);
    Log::debug(category, "lastUsedLangId(): {0}", {stored.toVariant()});
    // Once a number is stored it wins, so a later change of the system language has no effect.
    if (stored.isDouble()) return stored.toInt();

    const QString system = Platform::instance().systemLanguage();
    const int id = systemLanguageId(system);
    Log::debug(category, "lastUsedLangId(): set lastUsedLangId = {0}, system lang = {1}", {id, system});
    return keep(store, key, id);
}

bool Game::readTileTextureMipmap(LocalStore& store, const QString& key)
{
    if (store.value(key).isUndefined()) store.setValue(key, false);
    return false;
}

QString Game::readTablePosition(LocalStore& store, const QString& key)
{
    // A missing value or one that is no text becomes an empty text, which the check turns into the
    // first position. Nothing is written back.
    return acceptTablePosition(store.value(key).toString());
}

QString Game::acceptTablePosition(const QString& value)
{
    static const QStringList positions{"tablePosition.X0", "tablePosition.X1", "tablePosition.X2",
                                       "tablePosition.CUSTOM"};
    return positions.contains(value) ? value : positions.first();
}

QString Game::readViewState(LocalStore& store, const QString& key)
{
    const QJsonValue stored = store.value(key);
    // A missing value means expanded, but a stored one other than "expanded", even a number, is
    // rewritten as "collapsed".
    const bool isExpanded = stored.isUndefined() || stored == "expanded";
    return keep<QString>(store, key, isExpanded ? "expanded" : "collapsed");
}

QString Game::acceptViewState(const QString& value)
{
    return value == "collapsed" ? value : "expanded";
}

int Game::readTableTexture(LocalStore& store, const QString& key)
{
    // Going through a variant lets a number kept as text count too: "10" gives 10, while 15 or a
    // missing value gives 0.
    return keep(store, key, acceptTableTexture(store.value(key).toVariant().toInt()));
}

int Game::acceptTableTexture(const int& value)
{
    return value == 10 || value == 20 ? value : 0;
}

bool Game::readGameChatOn(LocalStore& store, const QString& key)
{
    // Only a stored false turns the chat off. A missing value or one of another type gives true
    // and is replaced by it.
    return keep(store, key, store.value(key) != QJsonValue(false));
}

bool Game::readTilePlacementTop(LocalStore&, const QString&)
{
    return false;
}

std::optional<ASPData> Game::autoSeatPreferences()
{
    const QJsonObject stored = LocalStore(settings).value(preferencesKey).toObject();
    const QJsonValue values = stored["settings"], gameTypes = stored["searchForGameTypes"];
    // Both parts must be there with the right type; half a record counts as none.
    if (!values.isObject() || !gameTypes.isArray()) return std::nullopt;
    return ASPData{values.toObject().toVariantMap(), gameTypes.toVariant().toList()};
}

void Game::setAutoSeatPreferences(const ASPData& preferences)
{
    const QVariantMap record{{"settings", preferences.settings},
                             {"searchForGameTypes", preferences.searchForGameTypes}};
    LocalStore(settings).setValue(preferencesKey, QJsonObject::fromVariantMap(record));
}

}

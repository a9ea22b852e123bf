#pragma once

#include "controls/badges/museravatar.h"

#include <QVariantMap>

namespace mj {

/// The menu bar of the lobby: the player, his balances, and the way to settings, tips and out.
class LobbyMenu : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QVariantMap user READ user WRITE setUser NOTIFY userChanged)
    Q_PROPERTY(int chips READ chips WRITE setChips NOTIFY balancesChanged)
    Q_PROPERTY(int coins READ coins WRITE setCoins NOTIFY balancesChanged)
    Q_PROPERTY(QString chipsText READ chipsText NOTIFY balancesChanged)
    Q_PROPERTY(QString coinsText READ coinsText NOTIFY balancesChanged)
    Q_PROPERTY(mj::MUserAvatar* avatar READ avatar CONSTANT)
public:
    static constexpr Name DO_SUBMIT{u"doSubmit"};

    explicit LobbyMenu(View* parent = nullptr);

    const QVariantMap& user() const { return m_user; }
    void setUser(const QVariantMap& user);
    int chips() const { return m_chips; }
    void setChips(int chips);
    int coins() const { return m_coins; }
    void setCoins(int coins);
    QString chipsText() const;
    QString coinsText() const;

    /// Raises the wish as DO_SUBMIT with {action}. Apple's devices know no way to quit an application.
    Q_INVOKABLE void submit(const QString& action);

Q_SIGNALS:
    void userChanged();
    void balancesChanged();

private:
    MUserAvatar* avatar() { return &m_avatar; }

    MUserAvatar m_avatar;
    QVariantMap m_user;
    int m_chips = 0;
    int m_coins = 0;
};

}

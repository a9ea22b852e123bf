#pragma once

#include "controls/badges/playerbelt.h"
#include "play/controller/itableview.h"
#include "settings/texts/formatterslib.h"

#include <QColor>
#include <QUrl>

namespace mj {

/// The name bar of a seat, which the table shows on that seat's plate. It is visible while it has a name, and
/// lit while the game waits for its player. Once its skin has drawn a change, it raises
/// GameViewAction::BAR_UPDATED.
class PlayerBar : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    VIEW_WITH_FIELDS
    Q_PROPERTY(mj::PlayerBelt* beltIcon READ beltIcon CONSTANT)
    Q_PROPERTY(QString location MEMBER location NOTIFY changed)
    Q_PROPERTY(QString playerName READ playerName NOTIFY changed)
    Q_PROPERTY(QString pointsText READ pointsText NOTIFY changed)
    Q_PROPERTY(QUrl countryIcon READ countryIcon NOTIFY changed)
    Q_PROPERTY(QUrl topGuildIcon READ topGuildIcon NOTIFY changed)
    Q_PROPERTY(QUrl topPlayerIcon READ topPlayerIcon NOTIFY changed)
    Q_PROPERTY(int guildId READ guildId NOTIFY changed)
    Q_PROPERTY(bool isSelected READ isSelected NOTIFY changed)
    Q_PROPERTY(double moveSecondsLeftProgress READ moveSecondsLeftProgress NOTIFY changed)
    Q_PROPERTY(QColor lineColor READ lineColor WRITE setLineColor NOTIFY lookChanged)
    Q_PROPERTY(QColor lineColorHi READ lineColorHi NOTIFY lookChanged)
    Q_PROPERTY(QColor bgColor READ bgColor NOTIFY lookChanged)
    Q_PROPERTY(QColor bgColorHi READ bgColorHi NOTIFY lookChanged)
    /// The seat wind.
    HOLDS(QString, side, setSide)
    /// He has left, and a computer plays for him.
    HOLDS(bool, isAway, setIsAway)
    HOLDS(uint, topGuildRank, setTopGuildRank)
    HOLDS(uint, topPlayerRank, setTopPlayerRank)

public:
    explicit PlayerBar(ITableView* table);

    int playerId = 0;
    /// The screen side. An emptied bar keeps it, so that its plate is cleared too.
    QString location;

    /// A null name empties the seat.
    void setName(const QString& name);
    void setPoints(int points) { set(m_points, points); }
    void setBelt(int belt);
    void setCountry(const QString& code);
    void setGuild(int id, const QString& name = {});

    PlayerBelt* beltIcon() const { return m_beltIcon; }
    const QString& playerName() const { return m_playerName; }
    QString pointsText() const
    {
        return m_points ? FormattersLib::chipsFormatter().format(*m_points) : QString();
    }
    const QUrl& countryIcon() const { return m_countryIcon; }
    QUrl topGuildIcon() const;
    QUrl topPlayerIcon() const;
    int guildId() const { return m_guildId; }
    const QString& guildName() const { return m_guildName; }
    bool isSelected() const;
    /// The part of the move's time that is used, in steps that are worth a new picture.
    double moveSecondsLeftProgress() const;

    /// For a skin in the seat's colour: the one given becomes `lineColorHi`, the other three are its shades.
    void setLineColor(const QColor& color);
    QColor lineColor() const { return m_tint.isValid() ? shade(0.8) : QColor(0x33CC00); }
    QColor lineColorHi() const { return shade(1); }
    QColor bgColor() const { return shade(0.1); }
    QColor bgColorHi() const { return shade(0.25); }

Q_SIGNALS:
    void changed();
    void lookChanged();

private:
    QColor shade(double part) const;
    void followTurn();
    void reportLater();

    ITableView* const m_table;
    PlayerBelt* m_beltIcon;
    QString m_playerName;
    std::optional<int> m_points;
    QString m_countryCode;
    QUrl m_countryIcon;
    int m_guildId = 0;
    QString m_guildName;
    QColor m_tint;
    /// What of the turn was last drawn.
    std::pair<bool, double> m_drawnTurn;
    bool m_reportIsDue = false;
};

}

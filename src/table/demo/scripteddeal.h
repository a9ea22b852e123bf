#pragma once

#include "table/space/spacemobileflex.h"

namespace mj {

/// A deal that plays itself, to look at the table without a server. A tapped tile of the own hand rises.
class ScriptedDeal : public QObject
{
    Q_OBJECT
public:
    struct Options {
        /// 2 to 4.
        int players = 4;
        /// Enum::TileStyle; Japanese tiles have a shape and a discard area of their own.
        int tileStyle = Enum::TileStyle::BIG_NUMBERS;
        int tileTheme = Enum::TileTheme::WOOD;
    };
    struct Step {
        const char* name;
        std::function<void()> play;
        /// Until the table has come to rest.
        double seconds;
    };

    explicit ScriptedDeal(const Options& options);
    ~ScriptedDeal() override;

    const QList<Step>& steps() const { return m_steps; }
    /// Plays one step after the other, deal after deal.
    void run(int step = 0);

private:
    void sitDown();
    void newWall();
    void dealHands();
    void discardRounds(int rounds);
    void chow();
    void pung();
    void concealedKong();
    void promotedKong();
    void reveal();

    void draw(const QString& side, int id, bool fromEnd = false);
    void discard(const QString& side, int id);
    /// The discard of one player becomes a meld of another.
    void claim(const QString& side, const QString& from, int id, const QList<int>& own, const QString& move);
    QString next(const QString& side, int seats = 1) const;

    const Options m_options;
    const bool m_isJapanese;
    SpaceMobileFlex& m_table;
    /// In the order of play, the own one first.
    QStringList m_sides;
    QList<Step> m_steps;
    int m_thrown = 0;
};

}

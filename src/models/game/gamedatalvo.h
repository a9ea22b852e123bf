#pragma once

#include <QMap>
#include <QString>

#include <optional>

namespace mj {

/// What the game knows at the end of a deal, handed to the results popup. It also names a table by its ids.
struct GameDataLVO {
    struct Bonus {
        QString type;
        QString value;
    };
    /// "winnings|rake percent" by user id.
    using Wins = QMap<int, QString>;

    int gameId = 0;
    int roomId = 0;
    int userId = 0;
    int currentDealNumber = 0;
    int currentDealNumberSnapshot = 0;
    int totalDealsCount = 0;
    bool gameIsEnded = false;
    bool dealIsEnded = false;
    double myIncRating = 0;
    double myRating = 0;
    /// Unset until something was won.
    std::optional<Wins> wonUSDArray;
    std::optional<Wins> wonCHIPSArray;
    std::optional<QList<Bonus>> wonBonusesArray;
    bool openWallUsed = false;
    bool coffeeBreakAvailable = false;
    bool isDoubleMahjong = false;
    /// Milliseconds of the application's clock when the game ended.
    double endGameTimerStamp = 0;
    QMap<int, QString> newRatingArray;
    /// What the deal has brought each player so far, by user id, as far as the game has told.
    QMap<int, int> dealPoints;
};

}

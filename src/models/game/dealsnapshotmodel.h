#pragma once

#include "models/game/pointsdescriptionmodel.h"
#include "remote/records/dealsnapshotdto.h"

namespace mj {

/// The scoring of a deal: who won, what each player got, and how the game stands.
class DealSnapshotModel : public Model<DealSnapshotDTO>
{
    Q_OBJECT
    READS(QString, RoundWind, RoundWind, "")
    READS(int, StateId, StateId, -1)
    READS(int, Slot, Slot, -1)
    /// No coffee break can be taken any more.
    READS(bool, CoffeeBreak, CoffeeBreak)

public:
    /// Throws when a player's points can't be read.
    explicit DealSnapshotModel(std::shared_ptr<DealSnapshotDTO> dto = nullptr);

    /// Null lists when the answer had none.
    const ModelList<PointsDescriptionModel>& PtsDescr() const { return m_ptsDescr; }
    const RecordList<GameUserPointsDTO>& TotalPoints() const { return m_totalPoints; }
    /// A null list changes nothing.
    void setTotalPoints(const RecordList<GameUserPointsDTO>& totals);

    /// The first that fits, or none.
    std::shared_ptr<PointsDescriptionModel> getPtsDescrBySide(const QString& side) const;
    std::shared_ptr<PointsDescriptionModel> getPtsDescrById(int userId) const;
    std::shared_ptr<GameUserPointsDTO> getTotalPointsByPlayerId(int userId) const;

    /// A draw makes everybody a winner.
    bool isDrawDeal() const;
    bool isDrawGame() const;
    bool isDealWinner(int userId) const;
    bool isGameWinner(int userId) const;
    /// Null without a winner.
    QString getDealWinnerSide() const;

private:
    ModelList<PointsDescriptionModel> m_ptsDescr;
    RecordList<GameUserPointsDTO> m_totalPoints;
};

}

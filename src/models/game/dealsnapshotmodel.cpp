/*
 * Answers who won a deal or a game and what each player got, by searching two lists. The deal's
 * rows are built into models once, in the constructor, while the totals stay records and can be
 * replaced later. The searches go through firstOf(), which skips null rows.
 */
#include "models/game/dealsnapshotmodel.h"

#include <algorithm>

namespace mj {

namespace {

/// What is no record of the list's kind was read as null and fits nothing.
template <class T, class Fits>
std::shared_ptr<T> firstOf(const ListOf<std::shared_ptr<T>>& list, Fits fits)
{
    const auto found =
        std::find_if(list.begin(), list.end(), [&](const auto& row) { return row && fits(row); });
    return found == list.end() ? nullptr : *found;
}

}

DealSnapshotModel::DealSnapshotModel(std::shared_ptr<DealSnapshotDTO> dto)
    : Model(std::move(dto))
{
    // Without a record both lists stay null, and every search finds nothing.
    if (!m_dto) return;
    m_ptsDescr = modelsOf<PointsDescriptionModel>(m_dto->PtsDescr);
    setTotalPoints(m_dto->TotalPoints);
}

void DealSnapshotModel::setTotalPoints(const RecordList<GameUserPointsDTO>& totals)
{
    if (!totals.isNull()) m_totalPoints = totals;
}

std::shared_ptr<PointsDescriptionModel> DealSnapshotModel::getPtsDescrBySide(const QString& side) const
{
    return firstOf(m_ptsDescr, [&](const auto& row) { return row->Side() == side; });
}

std::shared_ptr<PointsDescriptionModel> DealSnapshotModel::getPtsDescrById(int userId) const
{
    return firstOf(m_ptsDescr, [&](const auto& row) { return row->UserId() == userId; });
}

std::shared_ptr<GameUserPointsDTO> DealSnapshotModel::getTotalPointsByPlayerId(int userId) const
{
    return firstOf(m_totalPoints, [&](const auto& row) { return row->UserId == userId; });
}

bool DealSnapshotModel::isDrawDeal() const
{
    // A draw means that no row is a loser: winner flags true, true are a draw, true, false are
    // not. The null check matters, because a missing list has no loser either.
    return !m_ptsDescr.isNull() && !firstOf(m_ptsDescr, [](const auto& row) { return !row->IsWinner(); });
}

bool DealSnapshotModel::isDrawGame() const
{
    // The same rule as for the deal, applied to the totals, so setTotalPoints() can change the
    // result.
    return !m_totalPoints.isNull() && !firstOf(m_totalPoints, [](const auto& row) { return !row->IsWinner; });
}

bool DealSnapshotModel::isDealWinner(int userId) const
{
    return firstOf(m_ptsDescr, [&](const auto& row) { return row->UserId() == userId && row->IsWinner(); }) !=
           nullptr;
}

bool DealSnapshotModel::isGameWinner(int userId) const
{
    return firstOf(m_totalPoints, [&](const auto& row) { return row->UserId == userId && row->IsWinner; }) !=
           nullptr;
}

QString DealSnapshotModel::getDealWinnerSide() const
{
    // In a draw this is the side of the first row, as all are winners then.
    const auto winner = firstOf(m_ptsDescr, [](const auto& row) { return row->IsWinner(); });
    return winner ? winner->Side() : QString();
}

}

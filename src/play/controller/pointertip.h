#pragma once

#include <QString>

namespace mj {

class GameTile;
class GameUserInfoModel;
class ITableView;

/// The few words beside a mouse pointer that rests on a tile or a seat. Fingers rest on nothing, so only a
/// table that reports a hovering pointer ever opens one.
namespace PointerTip {

/// American sets have one kind of flower; `withCounts` adds how many such tiles are left.
QString textOf(const GameTile& tile, bool isAmerican, bool withCounts);
QString textOf(const GameUserInfoModel& player);

void open(ITableView& view, const QString& text);
/// An open tip goes where the pointer is.
void follow(ITableView& view);
void close(ITableView& view);

}

}

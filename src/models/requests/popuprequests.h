#pragma once

#include <QVariant>

#include <memory>

namespace mj {

class DealSnapshotModel;
class Space;
class View;
struct GameDataLVO;

/// Which popup to open or close.
struct PopupRequest {
    /// The name of its mediator.
    QString med;
    /// What the mediator is built with; each has a type of its own.
    QVariant params = {};
};

/// Goes with a popup that the notification's type names.
struct NamedPopupRequest {
    /// The host; without one nothing opens.
    View* viewComponent = nullptr;
    /// What the popup is about, such as a guild's id.
    QVariant data = {};
};

struct CashierRequest {
    /// One of MenuConst::Cashier as text; empty for the first page.
    QString subTab = {};
    QVariant data = {};
};

/// The results of a deal or game.
struct EndGamePopupRequest {
    std::shared_ptr<GameDataLVO> gameData = {};
    std::shared_ptr<DealSnapshotModel> dealSnapshot = {};
    /// The game view, the popup's host.
    View* mView = nullptr;
    Space* gameTable = nullptr;
};

}

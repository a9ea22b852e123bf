#pragma once

#include "play/controller/itableview.h"

namespace mj {

/// One move of the action bar. It keeps no selection, so that every tap counts.
class GameButtonBarButton : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    VIEW_WITH_FIELDS
    HOLDS(QString, label, setLabel)
    HOLDS(QString, icon, setIcon)
    HOLDS(QString, move, setMove)
    HOLDS(uint, color, setColor, 0xCCCCCC)
    HOLDS(bool, isOffered, setIsOffered)
    /// Nobody knows whether it is on offer, but he may try it.
    HOLDS(bool, mayBeTried, setMayBeTried)

public:
    using View::View;

Q_SIGNALS:
    void changed();
};

/// The action bar: a row of moves, or a column under the style name "vertical".
class GameButtonBar : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QList<QObject*> buttons READ buttons NOTIFY buttonsChanged)
    Q_PROPERTY(bool hasOffer READ hasOffer NOTIFY offerChanged)
public:
    using View::View;

    void setDataProvider(const QList<MenuOption>& items);
    QList<QObject*> buttons() const { return {m_buttons.begin(), m_buttons.end()}; }
    /// Null for an index without one.
    GameButtonBarButton* button(int index) const { return m_buttons.value(index); }
    /// Lights the buttons of the moves on offer, and outlines those of the tries.
    void setOffer(const QStringList& moves, const QStringList& tries = {});
    bool hasOffer() const { return !m_offer.isEmpty() || !m_tries.isEmpty(); }

    Q_INVOKABLE void tapped(int index);

Q_SIGNALS:
    void buttonsChanged();
    void offerChanged();
    void committed(const QString& move);

private:
    QList<GameButtonBarButton*> m_buttons;
    QStringList m_offer;
    QStringList m_tries;
};

}

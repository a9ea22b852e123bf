#pragma once

#include "gamescreen/actions/dmlayout.h"
#include "play/controller/itableview.h"

namespace mj {

/// A menu in a corner of the screen: a tab, and a strip of icons that slides out of it. It raises
/// ActionEvents of its own two types.
class DMenu : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    QML_UNCREATABLE("")
    VIEW_WITH_FIELDS
    Q_PROPERTY(mj::DMLayout* cLayout READ cLayout CONSTANT)
    Q_PROPERTY(QString position READ position WRITE setPosition NOTIFY changed)
    Q_PROPERTY(QString direction READ direction WRITE setDirection NOTIFY changed)
    Q_PROPERTY(QVariantList items READ items NOTIFY itemsChanged)
    Q_PROPERTY(bool isOut READ isOut NOTIFY changed)
    Q_PROPERTY(bool alwaysOpened READ alwaysOpened WRITE setAlwaysOpened NOTIFY changed)
    Q_PROPERTY(bool grayedOut READ grayedOut WRITE setGrayedOut NOTIFY changed)
    Q_PROPERTY(int selectedIndex READ selectedIndex NOTIFY changed)
    Q_PROPERTY(QString icon READ icon NOTIFY changed)
    /// Without one the tab shows the icon of the selected option.
    HOLDS(QString, staticIcon, setStaticIcon)
    /// A menu of commands is not: it keeps no choice.
    HOLDS(bool, selectable, setSelectable, true)

public:
    /// The data are the MenuOption.
    static constexpr Name OPTION_SELECTED{u"optionSelected"};
    /// The action is ALWAYS_OPENED or GRAYED_OUT, the data are the new value.
    static constexpr Name SETTING_CHANGED{u"settingChanged"};
    static constexpr Name ALWAYS_OPENED{u"alwaysOpened"};
    static constexpr Name GRAYED_OUT{u"grayedOut"};
    /// A plain Event.
    static constexpr Name SELECTED_OPTION_UPDATED{u"selectedOptionUpdated"};

    /// One of DM::Position and one of DM::Direction.
    DMenu(const QString& position, const QString& direction, View* parent = nullptr);

    DMLayout* cLayout() const { return m_layout; }
    const QString& position() const { return m_position; }
    void setPosition(const QString& position);
    const QString& direction() const { return m_layout->direction; }
    void setDirection(const QString& direction);
    void setDataProvider(const QList<MenuOption>& options);
    const std::optional<MenuOption>& selectedOption() const { return m_selected; }
    void setSelectedOption(const std::optional<MenuOption>& option);
    int selectedIndex() const { return m_selected ? int(m_options.indexOf(*m_selected)) : -1; }
    QString icon() const;

    bool alwaysOpened() const { return m_alwaysOpened; }
    void setAlwaysOpened(bool on);
    bool grayedOut() const { return m_grayedOut; }
    void setGrayedOut(bool on);

    /// The strip is to be seen.
    bool isOut() const { return m_isOut; }
    Q_INVOKABLE void openMenu();
    Q_INVOKABLE void hideMenu();
    Q_INVOKABLE void choose(int index);

Q_SIGNALS:
    void changed();
    void itemsChanged();

private:
    QVariantList items() const;
    void closeMenu();
    void updateState() { setState((m_grayedOut ? "grayedOut_" : "normal_") + m_position); }

    QString m_position;
    DMLayout* m_layout;
    QList<MenuOption> m_options;
    std::optional<MenuOption> m_selected;
    bool m_alwaysOpened = false;
    bool m_grayedOut = false;
    bool m_isOut = false;
};

}

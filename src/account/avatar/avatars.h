#pragma once

#include "controls/screens/viewext.h"

#include <QUrl>

namespace mj {

/// The screen on which the player picks one of twelve pictures; its states are "male" and "female".
class Avatars : public mj::ViewExt
{
    Q_OBJECT
    QML_ELEMENT
    /// The addresses of the state's six, as they come with the client.
    Q_PROPERTY(QStringList pictures READ pictures NOTIFY stateChanged)
    /// The service's own, each by the address of ours whose place it takes. Empty until it has come.
    Q_PROPERTY(QVariantMap served MEMBER m_served NOTIFY servedChanged)
    Q_PROPERTY(bool showSaving READ showSaving NOTIFY showSavingChanged)
public:
    VIEW_ACTION(BACK, "back")
    /// {id, data: {id, fileName}, bd: the picture as a QImage}
    static constexpr Name AVATAR_CLICK{u"avatarClick"};

    explicit Avatars(View* parent = nullptr);

    QStringList pictures() const;
    /// One of Enum::Gender.
    Q_INVOKABLE void selectTab(int gender);
    Q_INVOKABLE void choose(int index);

    bool showSaving() const { return m_showSaving; }
    void setShowSaving(bool isSaving);

Q_SIGNALS:
    void servedChanged();
    void showSavingChanged();

protected:
    void backKeyHandler() override { act(BACK); }

private:
    QString fileOf(int index) const;
    void askService();

    QVariantMap m_served;
    bool m_isAsking = false;
    bool m_showSaving = false;
};

}

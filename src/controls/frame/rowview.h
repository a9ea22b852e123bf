#pragma once

#include "controls/frame/view.h"

namespace mj {

/// A row whose content or place may change while a finger is on its way to it. After each change of `subject`
/// it takes no tap until the player has had time to see it. A skin's row without a view of its own makes one
/// its host:
///
///     readonly property RowView host: RowView { subject: root.contact.userId + "@" + root.y }
class RowView : public mj::View
{
    Q_OBJECT
    QML_ELEMENT
    /// What a tap is about, and where that matters.
    Q_PROPERTY(QString subject READ subject WRITE setSubject NOTIFY subjectChanged)
public:
    using View::View;

    const QString& subject() const { return m_subject; }
    void setSubject(const QString& subject)
    {
        if (m_subject == subject) return;
        m_subject = subject;
        arrival.begin();
        Q_EMIT subjectChanged();
    }

Q_SIGNALS:
    void subjectChanged();

private:
    QString m_subject;
};

}

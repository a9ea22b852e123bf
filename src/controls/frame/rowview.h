#pragma once

#include "controls/frame/view.h"

namespace mj {

/// What may come to stand for something else, or elsewhere, while a finger is on its way to it: then it takes
/// no tap before the eye has seen it there. A skin's row without a view of its own makes one its host:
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

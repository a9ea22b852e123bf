#pragma once

#include <QObject>
#include <QtQmlIntegration/qqmlintegration.h>

namespace mj {

/// One thing that a form asks for: what was typed or chosen, and the mark that it gets when it won't do.
class FormField : public QObject
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString text READ text WRITE setText NOTIFY textChanged)
    Q_PROPERTY(QString errorString READ errorString WRITE setErrorString NOTIFY errorStringChanged)
public:
    using QObject::QObject;

    const QString& text() const { return m_text; }
    void setText(const QString& text)
    {
        if (m_text == text) return;
        m_text = text;
        Q_EMIT textChanged();
    }
    const QString& errorString() const { return m_errorString; }
    void setErrorString(const QString& mark)
    {
        if (m_errorString == mark) return;
        m_errorString = mark;
        Q_EMIT errorStringChanged();
    }
    /// Marks an empty field with "*" and clears the mark of a filled one; true when it is filled.
    bool checkFilled()
    {
        setErrorString(m_text.isEmpty() ? "*" : "");
        return !m_text.isEmpty();
    }

Q_SIGNALS:
    void textChanged();
    void errorStringChanged();

private:
    QString m_text;
    QString m_errorString;
};

}

#pragma once

#include <QObject>
#include <QUrl>
#include <QtQmlIntegration/qqmlintegration.h>

namespace mj {

/// The picture of a tip. It comes from wherever the server says, so its size and its time are bounded.
class TipPicture : public QObject
{
    Q_OBJECT
    QML_ANONYMOUS
    /// "loading", "failed" or "full".
    Q_PROPERTY(QString state MEMBER state NOTIFY changed)
    /// For an Image.
    Q_PROPERTY(QUrl source MEMBER source NOTIFY changed)
public:
    static constexpr double LongestMs = 20000;

    using QObject::QObject;

    /// Forgets the one before; an empty address loads none.
    void load(const QString& address);
    /// Whether the bytes are a picture that may come in.
    bool show(const QByteArray& bytes);

    QString state = "failed";
    QUrl source;

Q_SIGNALS:
    void changed();

private:
    void end(const QString& newState);

    /// Answers to earlier ones are dropped.
    int m_request = 0;
};

}

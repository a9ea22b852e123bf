#pragma once

#include "controls/popups/mpanel.h"

namespace mj {

/// The address of a game's page in the archive. Its button and its close control raise EventExt::CLOSE.
class ArchiveLinkPopup : public mj::MPanel
{
    Q_OBJECT
    QML_ELEMENT
    Q_PROPERTY(QString gameName MEMBER gameName NOTIFY changed)
    Q_PROPERTY(QString link MEMBER link NOTIFY changed)
    Q_PROPERTY(bool isCopied MEMBER m_isCopied NOTIFY changed)
public:
    explicit ArchiveLinkPopup(View* parent = nullptr);

    void show(const QString& name, const QString& address);
    Q_INVOKABLE void copyLink();
    Q_INVOKABLE void submit();

    QString gameName = "";
    QString link = "";

Q_SIGNALS:
    void changed();

private:
    bool m_isCopied = false;
};

}

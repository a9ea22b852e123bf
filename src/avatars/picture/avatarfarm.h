#pragma once

#include <QDomDocument>
#include <QImage>
#include <QObject>

#include <functional>
#include <memory>

namespace mj {

struct AvatarPart;

/// Makes the picture of a user's default avatar: the one that he has uploaded, his parts put together, or the
/// server's picture for those who have none, which also stands in for whatever is damaged.
class AvatarFarm
{
public:
    using Done = std::function<void(const QImage& canvas)>;

    /// Ends the build before; `done` is called once, with a null image when not even the stand-in comes.
    void BuildItIn(const QString& xml, int userId, const Done& done);

private:
    void build(const QDomDocument& converted);
    void loadPicture(const QUrl& address, bool isStandIn);
    void loadNoImage();
    void loadParts();
    void compose(QList<AvatarPart> parts);

    /// Owns all that the present build waits for.
    std::unique_ptr<QObject> m_build;
    Done m_done;
    int m_userId = 0;
    QDomDocument m_xml;
    /// Those of the avatar that is drawn.
    QList<QDomElement> m_elements;
    bool oldAvatar = false;
};

}

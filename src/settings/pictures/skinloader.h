#pragma once

#include "base/eventdispatcher.h"
#include "settings/sharedinstance.h"

#include <QImage>
#include <QSize>
#include <QUrl>

namespace mj {

class ClassLoader;

/// A picture drawn for a screen of 640 dots an inch, and its size in pixels on this one.
struct DpiPicture {
    Q_GADGET
    Q_PROPERTY(QUrl source MEMBER source)
    Q_PROPERTY(QSize size MEMBER size)
public:
    QUrl source;
    QSize size;
};

/// Finds the pictures that come with the application. Most answers are the addresses of files, empty when
/// there is none: the screens decode them in the background.
class SkinLoader : public EventDispatcher, public SharedInstance<SkinLoader>
{
    Q_OBJECT
public:
    /// The picture for the screen's density, else the one that serves all densities.
    static QUrl getSkinItem(const QString& name);
    static QUrl getImg(const QString& name) { return getSkinItem(name); }

    static QUrl getFlag(const QString& countryCode);
    static QUrl getLangIconById(int language);
    static QUrl getDice(int number);
    static QUrl getTableLogo(int logoId);

    /// The 2D face of a tile, given its full id and a style of Enum::TileStyle.
    static QUrl getTileBitmapData(int fullId, int tileStyle = 0);
    /// A new picture of a tile's skin: the face on the back. Null on any failure.
    static QImage getTileTexture(int fullId, int tileStyle = 0, int tileTheme = 0);

    /// The file of a sound by its full dotted name; null when there is none.
    static QString getSound(const QString& fullName);

    /// The picture "assets." + name, else the fallback.
    static QUrl getAssetBd(const QString& name, const QString& fallback = "noImage");
    static DpiPicture getAssetBdDpi(const QString& name);
    static DpiPicture getAssetBdDpiFlag(const QString& countryCode);

    /// Ends in "SkinsLoad.Success" or "SkinsLoad.Error".
    void loadSkins(const QString& address);

private:
    ClassLoader* m_loader = nullptr;
};

}

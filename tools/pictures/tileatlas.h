#pragma once

#include <QByteArray>
#include <QImage>
#include <QList>

namespace mj {

// One picture of every face in every style and of every back, for the tiles on the table.
class TileAtlas
{
public:
    TileAtlas();

    QImage picture() const { return m_picture; }
    QImage normalMap() const; // the faces engraved, at half the picture's size
    QByteArray regions() const;

private:
    struct Region {
        QString name;
        QRect area;
    };
    QList<Region> m_regions;
    QImage m_picture;
};

}

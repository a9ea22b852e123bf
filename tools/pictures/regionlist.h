#pragma once

#include <QRectF>
#include <QXmlStreamWriter>

namespace mj {

// The description of an atlas: which rectangle of the picture, in pixels from its top left, has which name.
class RegionList
{
public:
    explicit RegionList(const QString& picture)
        : m_xml(&m_text)
    {
        m_xml.setAutoFormatting(true);
        m_xml.writeStartDocument();
        m_xml.writeStartElement("TextureAtlas");
        m_xml.writeAttribute("imagePath", picture);
    }

    void add(const QString& name, const QRectF& area)
    {
        m_xml.writeEmptyElement("SubTexture");
        m_xml.writeAttribute("name", name);
        const std::pair<QString, qreal> sides[] = {
            {"x", area.x()}, {"y", area.y()}, {"width", area.width()}, {"height", area.height()}};
        for (const auto& [side, value] : sides)
            m_xml.writeAttribute(side, QString::number(value));
    }

    QByteArray text()
    {
        m_xml.writeEndDocument();
        return m_text;
    }

private:
    QByteArray m_text;
    QXmlStreamWriter m_xml;
};

}

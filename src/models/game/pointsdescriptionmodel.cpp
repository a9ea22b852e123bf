/*
 * Turns the XML text of a points description into an object with numbers and lists. setDescr()
 * walks the document and hands its root element to readPoints(), which sends the combination lists
 * to readCombinations() and collects the rest by name in Values. The functions share one reader,
 * so each must consume its element up to the end tag before the next can go on.
 */
#include "models/game/pointsdescriptionmodel.h"

#include "base/failure.h"
#include "base/mathutil.h"

#include <QHash>
#include <QXmlStreamReader>

namespace mj {

namespace {

/// The texts of an element's children by their names.
class Values
{
public:
    void add(QXmlStreamReader& xml)
    {
        const QString name = xml.name().toString();
        // Reading the text moves the reader to the element's end tag, which is why the name is
        // taken before.
        m_texts[name] << xml.readElementText(QXmlStreamReader::SkipChildElements).trimmed();
    }
    QString text(const QString& name) const
    {
        // Texts of a repeated element are joined, and a missing one gives an empty string, not a
        // null one.
        const QString text = m_texts.value(name).join("");
        return text.isNull() ? QString("") : text;
    }
    /// A number that is given twice counts as none.
    int number(const QString& name) const
    {
        const QStringList texts = m_texts.value(name);
        return texts.size() == 1 ? toInt(texts.first().toDouble()) : 0;
    }

private:
    QHash<QString, QStringList> m_texts;
};

void readCombinations(QXmlStreamReader& xml, QList<PointCombination>& combinations)
{
    while (xml.readNextStartElement()) {
        if (xml.name() != QStringView(u"Cmns")) {
            // Without the skip, the loop would step into the unknown element's children.
            xml.skipCurrentElement();
            continue;
        }
        Values values;
        while (xml.readNextStartElement())
            values.add(xml);
        combinations.append({values.number("Id"), values.number("Pnt"), values.text("Descr")});
    }
}

void readPoints(QXmlStreamReader& xml, PointsDescriptionDetialesDTO& points)
{
    // Kept apart, so that a ToEast outside TblPnts is ignored. One ToEast of 8 gives 8; a second
    // one, even in another TblPnts, makes it 0.
    Values totals, sides;
    while (xml.readNextStartElement()) {
        const QString name = xml.name().toString();
        if (name == "BfrTblCmns")
            readCombinations(xml, points.BfrTblCmns);
        else if (name == "Additional")
            readCombinations(xml, points.Additional);
        else if (name == "Descriptive")
            readCombinations(xml, points.Descriptive);
        else if (name == "TblPnts")
            while (xml.readNextStartElement())
                sides.add(xml);
        else
            totals.add(xml);
    }
    points.BfrTblTotal = totals.number("BfrTblTotal");
    points.ToEast = sides.number("ToEast");
    points.ToSouth = sides.number("ToSouth");
    points.ToWest = sides.number("ToWest");
    points.ToNorth = sides.number("ToNorth");
    points.Total = totals.number("Total");
}

}

PointsDescriptionModel::PointsDescriptionModel(std::shared_ptr<PointsDescriptionDTO> dto)
    : Model(std::move(dto))
{
    if (m_dto) setDescr(m_dto->Descr);
}

void PointsDescriptionModel::setDescr(const QString& text)
{
    if (text.isEmpty()) return;
    // The old points are dropped before parsing, so a text that fails leaves zeros and not the
    // previous deal's values.
    m_descr = std::make_shared<PointsDescriptionDetialesDTO>();
    // Plain words are no description, but no fault either.
    if (!text.contains('<')) return;

    const auto points = std::make_shared<PointsDescriptionDetialesDTO>();
    // Trimmed because an XML declaration may only stand at the very start.
    QXmlStreamReader xml(text.trimmed());
    bool isSound = true;
    // Goes on after the root element, so that faults behind it are found too.
    while (!xml.atEnd()) {
        xml.readNext();
        if (xml.isStartElement()) readPoints(xml, *points);
        // A document type could bring entities of its own.
        if (xml.isDTD()) isSound = false;
    }
    if (!isSound || xml.hasError())
        throw Failure("Error: PointsDescriptionModel. Error parsing Descr param.");
    // Reached only by a sound document; half-read points are never shown.
    m_descr = points;
}

}

/*
 * Builds a small XML element that describes the Qt version, the build, the processor, the system
 * and the graphics. It is written straight into a string, without an XML declaration.
 */
#include "play/controller/systemdetails.h"

#include <QLibraryInfo>
#include <QSysInfo>
#include <QXmlStreamWriter>

namespace mj {

QString systemDetails(const std::optional<StageInfo>& stage)
{
    const StageInfo graphics = stage.value_or(StageInfo{"unk", "unk"});
    QString text;
    QXmlStreamWriter xml(&text);
    xml.writeStartElement("systemDetails");
    xml.writeTextElement("playerVersion", QString("Qt ") + qVersion());
    xml.writeTextElement("playerDebug", QLibraryInfo::isDebugBuild() ? "Yes" : "No");
    xml.writeTextElement("cpuArch", QSysInfo::currentCpuArchitecture());
    xml.writeTextElement("os", QSysInfo::prettyProductName());
    xml.writeTextElement("driverInfo", graphics.driverInfo);
    // A null string is sent as the word "null", while an empty one stays an empty element.
    xml.writeTextElement("driverDetails", graphics.driverDetails.isNull() ? "null" : graphics.driverDetails);
    xml.writeEndElement();
    return text;
}

}

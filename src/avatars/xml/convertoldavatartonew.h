#pragma once

#include <QDomDocument>

namespace mj::ConvertOldAvatarToNew {

/// A user's avatars in the present format, a "body". Those of the two older ones, "images" and "avatars",
/// come back marked as old; any other document comes back empty.
QDomDocument convertXML(const QDomDocument& xml);

}

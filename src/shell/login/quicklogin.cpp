#include "shell/login/quicklogin.h"

#include "base/failure.h"
#include "settings/config/coresettings.h"

#include <QCryptographicHash>
#include <QJsonArray>
#include <QJsonDocument>
#include <QJsonObject>
#include <QUrl>

namespace mj::QuickLogin {

QString query(const Fields& fields)
{
    QStringList pairs;
    for (const auto& [name, value] : fields)
        pairs += name + '=' + QString::fromLatin1(QUrl::toPercentEncoding(value, ":@"));
    return pairs.join('&');
}

QString address(const Fields& fields)
{
    const QString text = query(fields);
    const QByteArray signature =
        QCryptographicHash::hash((text + CoreSettings::signingSalt()).toUpper().toUtf8(),
                                 QCryptographicHash::Md5)
            .toHex();
    return CoreSettings::getUrl444(CoreSettings::Config.RootS, true) + "QuickLogin/Mobile.aspx?" + text +
           "&sig=" + signature;
}

std::optional<Answer> read(const QString& body)
{
    // Within a list any JSON value can be read, not only objects and lists.
    QJsonParseError error;
    const QJsonArray values = QJsonDocument::fromJson('[' + body.toUtf8() + ']', &error).array();
    if (error.error) throw Failure(error.errorString());
    if (values.size() != 1) throw Failure("not one value");
    if (!values[0].isObject()) return {};
    return Answer{values[0]["sessionId"].toString(), values[0]["isError"].toBool(),
                  values[0]["error"].toString()};
}

}

#pragma once

#include <QPair>
#include <QString>

#include <optional>

namespace mj {

/// The web page that signs a guest in or creates an account, and answers with a session.
namespace QuickLogin {

using Fields = QList<QPair<QString, QString>>;

/// The address with its signed query. Never log it.
QString address(const Fields& fields);
/// The query without its signature: values can neither break it nor forge a field.
QString query(const Fields& fields);

struct Answer {
    QString sessionId;
    bool isError = false;
    QString error;
};
/// Unset for JSON that is no object; throws for what is no JSON.
std::optional<Answer> read(const QString& body);

}
}

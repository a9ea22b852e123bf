#pragma once

#include <QString>

namespace mj {

/// What a login or registration form was filled with.
struct LoginLVO {
    QString name;
    QString password;
    bool saveLogin = false;
    QString gender;
    QString email;
};

}

#pragma once

#include <QString>

namespace mj {

/// Who somebody is, as the recent contacts keep him.
struct User {
    int id = 0;
    QString name;
};

}

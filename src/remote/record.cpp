#include "remote/record.h"

#include <QMetaProperty>

namespace mj {

// copy() and equal() stand in recordregistry.cpp: they need to know every record class.

}

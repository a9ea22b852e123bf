#pragma once

#include "base/name.h"

namespace mj {

/// The name of a notification together with the type of its body; void for one without. The type need only be
/// declared where the constant stands, and be complete where it is sent or heard.
template <class B = void>
class Topic : public Name
{
public:
    using Body = B;
    using Name::Name;
};

}

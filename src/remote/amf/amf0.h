#pragma once

namespace mj::amf0 {

/// What stands in front of each value.
enum Marker : unsigned char {
    Number = 0,
    Boolean = 1,
    Text = 2,
    Object = 3,
    Null = 5,
    Undefined = 6,
    Reference = 7,
    NamedArray = 8,
    ObjectEnd = 9,
    List = 10,
    Date = 11,
    LongText = 12,
    Unsupported = 13,
    Xml = 15,
    TypedObject = 16,
    Amf3 = 17
};

}

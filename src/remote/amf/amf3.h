#pragma once

namespace mj::amf3 {

/// What stands in front of each value.
enum Marker : unsigned char {
    Undefined,
    Null,
    False,
    True,
    Integer,
    Real,
    Text,
    XmlDocument,
    Date,
    Array,
    Object,
    Xml,
    Bytes,
    IntVector,
    UIntVector,
    RealVector,
    ObjectVector,
    Dictionary
};

/// Whole numbers have 29 bits; others travel as reals.
constexpr int MaxInteger = (1 << 28) - 1;
constexpr int MinInteger = -(1 << 28);

}

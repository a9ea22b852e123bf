/*
 * Offers picture names as compile-time constants, so that a mistyped name fails to compile instead
 * of finding no picture. Two macros make each text from its identifier and are undefined after
 * use.
 */
#pragma once

#include "base/name.h"

namespace mj {

/// Names of pictures that are equal to the constants that hold them.
struct SkinItems {
    SkinItems() = delete;

// ITEM(beltGreen) defines beltGreen with the text "beltGreen", so renaming a constant also changes
// which picture is looked up.
#define ITEM(name) static constexpr Name name{u"" #name};
    struct Belts {
        ITEM(beltWhite)
        ITEM(beltWhiteOneGreenStripe)
        ITEM(beltWhiteTwoGreenStripes)
        ITEM(beltGreen)
        ITEM(beltGreenOneBrownStripe)
        ITEM(beltGreenTwoBrownStripes)
        ITEM(beltBrown)
        ITEM(beltBrownOneBlackStripe)
        ITEM(beltBrownTwoBlackStripes)
        ITEM(beltBlack)
        ITEM(beltPs)
    };
#undef ITEM

// Here the text has a prefix that the constant lacks: FLAG(AT) defines AT as "countryFlagAT".
#define FLAG(code) static constexpr Name code{u"countryFlag" #code};
    // clang-format off
    struct Flag {
        FLAG(AT) FLAG(AU) FLAG(BE) FLAG(CA) FLAG(CH) FLAG(CN) FLAG(CZ) FLAG(DE) FLAG(ES) FLAG(FR) FLAG(HK)
        FLAG(IN) FLAG(IT) FLAG(JP) FLAG(MC) FLAG(MD) FLAG(NL) FLAG(PL) FLAG(RO) FLAG(RU) FLAG(SE) FLAG(SG)
        FLAG(TR) FLAG(UA) FLAG(UK) FLAG(US) FLAG(KR) FLAG(PT) FLAG(PH) FLAG(NO) FLAG(MY) FLAG(HU) FLAG(BR)
        FLAG(EE) FLAG(TH) FLAG(DK) FLAG(ZA) FLAG(HR) FLAG(FI) FLAG(CY) FLAG(MO) FLAG(NZ) FLAG(AR) FLAG(AE)
        FLAG(OM) FLAG(VE) FLAG(LV) FLAG(LT) FLAG(MX) FLAG(IS) FLAG(BY) FLAG(CL) FLAG(CO) FLAG(BW) FLAG(ID)
        FLAG(BV) FLAG(TW) FLAG(TT) FLAG(IL) FLAG(AN) FLAG(SI) FLAG(IR) FLAG(VN)
    };
    // clang-format on
#undef FLAG
};

}

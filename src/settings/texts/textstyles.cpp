/*
 * Maps style names to a design size and a scaling function, and applies that function at each
 * call, so a size follows the screen values of the moment. The table itself is built once, on
 * first use.
 */
#include "settings/texts/textstyles.h"

#include "settings/device/screencore.h"

#include <QHash>

namespace mj::TextStyles {

namespace {

double byDiagonal(double size)
{
    // At a diagonal of 5 the last two factors cancel, leaving size times density; at 10 the result
    // is doubled.
    return size * ScreenCore::densityRatio() * ScreenCore::screenDiagonal() / 5;
}
double byDiagonalRounded(double size)
{
    return sspx(size);
}
double byShorterSide(double size)
{
    return size * ScreenCore::screenRatio();
}

struct Style {
    double (*scale)(double);
    double designSize;
};

// "global" must stay in this table: fontSize starts from it, and a missing entry would give a null
// function pointer.
const QHash<QString, Style>& styles()
{
    static const QHash<QString, Style> all{
        {"global", {dpipx, 14}},

        {"textXXXL", {dpipx, 26}},
        {"textXXL", {dpipx, 20}},
        {"textXL", {dpipx, 16}},
        {"textL", {dpipx, 14}},
        {"textM", {dpipx, 12}},
        {"textS", {dpipx, 10}},
        {"textXS", {dpipx, 8}},

        {"drTextXXL", {dpipx, 24}},
        {"drTextXL", {dpipx, 20}},
        {"drTextL", {dpipx, 16}},
        {"drTextM", {dpipx, 14}},
        {"drTextS", {dpipx, 12}},
        {"drTextXS", {dpipx, 10}},

        {"textScrXL", {dpipx, 20}},
        {"textScrL", {dpipx, 16}},
        {"textScrM", {dpipx, 14}},
        {"textScrS", {dpipx, 12}},
        {"textScrXS", {dpipx, 10}},
        {"textScrGame", {dpipx, 10}},

        {"scrTextXXL", {byDiagonal, 64}},
        {"scrTextXL", {byDiagonal, 48}},
        {"scrTextL", {byDiagonal, 32}},
        {"scrTextM", {byDiagonal, 24}},
        {"scrTextS", {byDiagonal, 16}},
        {"scrTextXS", {byDiagonal, 12}},

        {"fsScrXL", {byDiagonalRounded, 20}},
        {"fsScrL", {byDiagonalRounded, 16}},
        {"fsScrM", {byDiagonalRounded, 14}},
        {"fsScrS", {byDiagonalRounded, 12}},
        {"fsScrXS", {byDiagonalRounded, 10}},

        {"btnLobbyBig", {byShorterSide, 22}},
        {"btnLobbyBigT", {byShorterSide, 16}},
    };
    return all;
}

}

double fontSize(const QString& styleName)
{
    Style style = styles().value("global");
    // An unknown or empty name keeps the style found so far. "textM other" stays at 12, while
    // "textM textS" ends at 10.
    for (const QString& name : styleName.split(' '))
        style = styles().value(name, style);
    return style.scale(style.designSize);
}

double gridHeaderFontSize()
{
    // If dpipx(14) gives 14, a tablet gets 18.48.
    return dpipx(14) * (ScreenCore::isTablet() ? 1.32 : 1);
}

}

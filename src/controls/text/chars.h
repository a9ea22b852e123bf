/*
 * Keeps one list of icon names and characters, from which declarations are generated. MJ_CHARS
 * takes another macro as its argument and applies it to each pair in the list, so that one entry
 * serves several uses. Here it becomes a constant of Chars; in UiChars it becomes a QML property
 * that reads this constant. An icon added to the list therefore reaches C++ and the skins
 * together, with no second table to keep in step.
 */
#pragma once

#include "base/name.h"

namespace mj {

/// The pictograms of the client: characters of the icon font, under the names that the font gives them.
/// Skins know the same names as Chars.bell and so on.
class Chars
{
public:
    // The class is just a scope for its constants, so making an instance is ruled out.
    Chars() = delete;

// A name is pasted in as a member name, so it has to be a valid C++ identifier and may occur once;
// a second entry of the same name would declare the member twice. Each line but the last must end
// in a backslash, or the macro stops there and the rest becomes stray code. The characters lie in
// Unicode's private use area, where ordinary fonts have no agreed picture, so a text with them
// needs the icon font. The macro stays defined after this header because uichars.h expands it too.
#define MJ_CHARS(GLYPH)                                                                                      \
    GLYPH(address_card, u"\uF2BB")                                                                           \
    GLYPH(angle_left, u"\uF104")                                                                             \
    GLYPH(angle_up, u"\uF106")                                                                               \
    GLYPH(angle_down, u"\uF107")                                                                             \
    GLYPH(angry, u"\uF556")                                                                                  \
    GLYPH(bell, u"\uF0F3")                                                                                   \
    GLYPH(bell_slash, u"\uF1F6")                                                                             \
    GLYPH(bug, u"\uF188")                                                                                    \
    GLYPH(circle, u"\uF111")                                                                                 \
    GLYPH(circle_notch, u"\uF1CE")                                                                           \
    GLYPH(coffee, u"\uF0F4")                                                                                 \
    GLYPH(cog, u"\uF013")                                                                                    \
    GLYPH(cogs, u"\uF085")                                                                                   \
    GLYPH(clock, u"\uF017")                                                                                  \
    GLYPH(comment, u"\uF075")                                                                                \
    GLYPH(comment_dots, u"\uF4AD")                                                                           \
    GLYPH(dice, u"\uF522")                                                                                   \
    GLYPH(location_arrow, u"\uF124")                                                                         \
    GLYPH(microphone, u"\uF130")                                                                             \
    GLYPH(microphone_alt, u"\uF3C9")                                                                         \
    GLYPH(pencil_alt, u"\uF303")                                                                             \
    GLYPH(robot, u"\uF544")                                                                                  \
    GLYPH(stopwatch, u"\uF2F2")                                                                              \
    GLYPH(times, u"\uF00D")                                                                                  \
    GLYPH(times_circle, u"\uF057")                                                                           \
    GLYPH(unlink, u"\uF127")                                                                                 \
    GLYPH(user, u"\uF007")                                                                                   \
    GLYPH(users, u"\uF0C0")                                                                                  \
    GLYPH(user_friends, u"\uF500")                                                                           \
    GLYPH(user_slash, u"\uF506")                                                                             \
    GLYPH(user_plus, u"\uF234")                                                                              \
    GLYPH(user_minus, u"\uF503")                                                                             \
    GLYPH(eye, u"\uF06E")                                                                                    \
    GLYPH(ellipsis_h, u"\uF141")                                                                             \
    GLYPH(info_circle, u"\uF05A")

// For bell this declares a static constexpr Name called bell, made from the character F0F3 at
// compile time.
#define MJ_CONSTANT(name, glyph) static constexpr Name name{glyph};
    MJ_CHARS(MJ_CONSTANT)
#undef MJ_CONSTANT
};

}

#pragma once

#include "avatars/parts/avatarpart.h"

#include <optional>

/// Reads the drawing of an avatar's part. Ours is SVG: the view box lies around the part's origin, each group
/// directly under the root is a piece, and a child of it with the id "back" its back. Only shapes and
/// gradients are kept, so nothing in a drawing can refer to anything outside it.
namespace mj::PartDecoder {

/// None for what is no such drawing.
std::optional<AvatarPart> decode(const QByteArray& drawing);

}

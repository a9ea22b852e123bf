#pragma once

#include "remote/background.h"

#include <QImage>

/// The one door for pictures that were made by others: png, jpeg and gif, within the bounds of their kind.
/// Other formats can take any time to draw, and name files of this device.
namespace mj::ForeignPicture {

struct Bounds {
    qsizetype bytes;
    /// Of the longer side, in pixels.
    int side;
};
/// Guilds have pictures of 16 by 16 and of 100 by 100.
inline constexpr Bounds Icon{64 << 10, 128};
/// A player's; shown at 70 by 90.
inline constexpr Bounds Photo{512 << 10, 1024};
/// It fills a screen.
inline constexpr Bounds Sheet{2 << 20, 4096};

/// The same picture without what could make its decoding slow; empty when it doesn't come in. Reads the head
/// of the picture only.
QByteArray letIn(const QByteArray& bytes, const Bounds& bounds);

/// Decodes it beside the UI thread, and calls done(QImage) unless the owner is gone by then; null for what
/// doesn't come in.
template <class Done>
void decode(QObject* owner, const QByteArray& bytes, const Bounds& bounds, Done done)
{
    inBackground(owner, [=] { return QImage::fromData(letIn(bytes, bounds)); }, std::move(done));
}

}

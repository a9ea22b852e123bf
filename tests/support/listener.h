/*
 * Records the base name of each sound that AudioManager plays, through a small forwarding output
 * that AudioManager can own while the test keeps the list.
 */
#pragma once

#include "settings/sound/audiomanager.h"

#include <QFileInfo>

namespace mj {

/// The names of the sound files, as they are played.
struct Listener : SoundOutput {
    Listener()
    {
        AudioManager::isSound = AudioManager::isTileName = AudioManager::isTileComb = true;
        auto ear = std::make_unique<Ear>();
        ear->listener = this;
        AudioManager::setOutput(std::move(ear));
    }
    // The Ear points back at this object, so AudioManager has to let go of it before the object is
    // gone.
    ~Listener() override { AudioManager::setOutput(nullptr); }
    void play(const QString& file, double) override { files << QFileInfo(file).completeBaseName(); }

    struct Ear : SoundOutput {
        void play(const QString& file, double volume) override { listener->play(file, volume); }
        Listener* listener = nullptr;
    };
    QStringList files;
};

}

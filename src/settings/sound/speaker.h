#pragma once

#include "settings/sound/soundoutput.h"

#include <QThread>

namespace mj {

/// The machine's sound device. Files are read, mixed and handed over on a thread of its own, and the device
/// is only held while there is something to hear.
class Speaker : public SoundOutput
{
public:
    Speaker();
    ~Speaker() override;
    void play(const QString& file, double volume) override;

private:
    class Worker;

    QThread m_thread;
    Worker* m_worker;
};

}

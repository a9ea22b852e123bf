#include "settings/sound/speaker.h"

#include "base/log.h"
#include "settings/sound/soundmixer.h"

#include <QAudioDevice>
#include <QAudioSink>
#include <QCoreApplication>
#include <QHash>
#include <QMediaDevices>

namespace mj {

namespace {

/// A tile must be heard when it is seen to land; with less than this a busy machine stutters.
constexpr qint64 BufferMicroseconds = 100'000;

/// The first look for a device prints a warning on a machine without sound, which is no fault there.
QAudioDevice findDevice()
{
    static thread_local bool quiet = false;
    static QtMessageHandler others = nullptr;
    quiet = true;
    others =
        qInstallMessageHandler([](QtMsgType type, const QMessageLogContext& context, const QString& text) {
            if (quiet) return;
            if (others) others(type, context, text);
        });
    const QAudioDevice device = QMediaDevices::defaultAudioOutput();
    qInstallMessageHandler(others);
    quiet = false;
    return device;
}

}

class Speaker::Worker : public QObject
{
public:
    void play(const QString& file, double volume)
    {
        if (!m_sink && !open()) return;
        auto& clip = m_clips[file];
        if (!clip) clip = loadSoundClip(file, m_rate);
        if (clip) {
            m_mixer->add(clip, volume);
        } else {
            QMetaObject::invokeMethod(qApp, [file] { Log::warn("Speaker", "not a sound: " + file); });
        }
    }

private:
    bool open()
    {
        const QAudioDevice device = findDevice();
        if (device.isNull()) return false;
        QAudioFormat format = device.preferredFormat();
        format.setSampleFormat(QAudioFormat::Int16);
        if (m_rate != format.sampleRate()) m_clips.clear();
        m_rate = format.sampleRate();

        m_mixer = std::make_unique<SoundMixer>(m_rate, format.channelCount());
        m_sink = std::make_unique<QAudioSink>(device, format);
        m_sink->setBufferSize(format.bytesForDuration(BufferMicroseconds));
        // Queued: the device must not be closed from within its own call.
        connect(
            m_mixer.get(), &SoundMixer::fellSilent, this,
            [this] {
                if (m_mixer && m_mixer->isSilent()) close();
            },
            Qt::QueuedConnection);
        connect(
            m_sink.get(), &QAudioSink::stateChanged, this,
            [this](QAudio::State state) {
                if (state == QAudio::StoppedState) close();
            },
            Qt::QueuedConnection);
        m_sink->start(m_mixer.get());
        if (m_sink->state() == QAudio::StoppedState) close();
        return m_sink != nullptr;
    }

    void close()
    {
        // A late signal of this device must not close the one that is opened next.
        if (m_sink) m_sink->disconnect(this);
        m_sink.reset();
        m_mixer.reset();
    }

    QHash<QString, std::shared_ptr<const SoundClip>> m_clips;
    int m_rate = 0;
    std::unique_ptr<SoundMixer> m_mixer;
    std::unique_ptr<QAudioSink> m_sink;
};

Speaker::Speaker()
    : m_worker(new Worker)
{
    m_worker->moveToThread(&m_thread);
    QObject::connect(&m_thread, &QThread::finished, m_worker, &QObject::deleteLater);
    m_thread.setObjectName("sound");
    m_thread.start(QThread::HighPriority);
}

Speaker::~Speaker()
{
    m_thread.quit();
    m_thread.wait();
}

void Speaker::play(const QString& file, double volume)
{
    if (volume <= 0) return;
    QMetaObject::invokeMethod(m_worker, [worker = m_worker, file, volume] { worker->play(file, volume); });
}

}

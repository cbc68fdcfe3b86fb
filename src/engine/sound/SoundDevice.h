#pragma once

#include <functional>
#include <future>
#include <memory>

namespace Morvane::Engine {

/// The sound card, or the server that has it. It may be missing, die, hang and come back: no frame waits for it.
class SoundDevice final {
public:
    /// So much is kept in store. The sound server must be asked for the same: else, when it is reached through ALSA, it
    /// falls silent for good after it has hung for a moment.
    static constexpr int MillisecondsInStore = 60;

    /// Writes the next samples, left and right by turns. The device's own thread asks for them.
    using Source = std::function<void(float* samples, int count)>;

    explicit SoundDevice(Source source);
    SoundDevice(const SoundDevice&) = delete;
    /// Waits until the rest has been played, but not for a device that hangs.
    ~SoundDevice();

    /// In each frame: opens the device, looks for the next one when it has died, and closes it when it isn't wanted.
    void Tend(float passedSeconds, bool isWanted);
    /// While it is paused, the device plays silence.
    void SetPaused(bool isPaused);
    bool IsPaused() const { return _isPaused; }
    /// It is there and asks for samples.
    bool IsPlaying() const;

private:
    class Line;

    void Open();
    void Close();
    void TakeAnswer();
    void Connect();

    Source _source;
    std::unique_ptr<Line> _line; ///< none: there is no device
    std::future<std::unique_ptr<Line>> _answer; ///< while it is being opened or closed: the next `_line`
    bool _isPaused = false;
    float _untilNextTry = 0; ///< seconds
    float _pause = 1; ///< seconds from one try to the next, twice as many after each that fails
};

}

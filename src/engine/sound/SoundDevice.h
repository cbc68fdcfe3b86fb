#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <future>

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
    void SetPaused(bool isPaused);
    bool IsPaused() const { return _isPaused; }
    /// It is there and asks for samples.
    bool IsPlaying() const;

private:
    void Open();
    void Close();
    void TakeAnswer();

    Source _source;
    uint32_t _id = 0; ///< none: there is no device
    std::future<uint32_t> _answer; ///< while it is being opened or closed: the next `_id`
    bool _isPaused = false;
    float _untilNextTry = 0; ///< seconds
    float _pause = 1; ///< seconds from one try to the next, twice as many after each that fails
    std::atomic<float> _sinceAsked = 0; ///< seconds since it last wanted samples
};

}

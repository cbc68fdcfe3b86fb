#include "engine/sound/SoundDevice.h"

#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/sound/Sound.h"

#include <SDL.h>
#include <algorithm>
#include <alsa/asoundlib.h>
#include <atomic>
#include <chrono>
#include <mutex>
#include <string>
#include <thread>
#include <type_traits>
#include <utility>

namespace Morvane::Engine {

namespace {

    /// Two of these are in store.
    constexpr int SamplesAtOnce = Sound::Rate * SoundDevice::MillisecondsInStore / 1000 / 2;
    /// A device that has asked for nothing for so long hangs.
    constexpr float LongestWait = 1;
    /// A player who starts his sound server again need not wait longer than that.
    constexpr float LongestPause = 30;
    /// By then the rest has been played, unless the device hangs.
    constexpr std::chrono::milliseconds LongestEnd { 300 };

    /// For what the sound card's library writes: many lines whenever there is no card. The error tells enough.
    void Ignore(const char*, int, const char*, int, const char*, ...) { }

    /// In a thread of its own, since a sound server that hangs answers after a minute, or never.
    template <class Action>
    auto Ask(Action action)
    {
        std::packaged_task<std::invoke_result_t<Action>()> task(std::move(action));
        auto answer = task.get_future();
        std::thread([task = std::move(task)]() mutable {
            task();
            SDL_TLSCleanup(); // the library keeps something for each thread that it didn't start itself
        }).detach();
        return answer;
    }

}

/// The device while it is open. To open or close one that hangs takes long; nothing else here waits for it.
class SoundDevice::Line {
public:
    /// Throws when there is no device.
    Line()
    {
        SDL_AudioSpec wanted {};
        wanted.freq = Sound::Rate;
        wanted.format = AUDIO_F32SYS;
        wanted.channels = 2;
        wanted.samples = SamplesAtOnce;
        wanted.userdata = this;
        wanted.callback = [](void* line, uint8_t* bytes, int size) {
            static_cast<Line*>(line)->Write(reinterpret_cast<float*>(bytes), size / int(2 * sizeof(float)));
        };
        // SDL_InitSubSystem would also count who uses what, but not for several threads.
        const auto id = SDL_AudioInit(nullptr) == 0 ? SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0) : 0;
        if (!id) {
            const NotSupportedError error(SDL_GetError());
            SDL_AudioQuit();
            throw error;
        }
        SDL_AddEventWatch(OnEvent, this);
        SDL_PauseAudioDevice(id, false);
    }
    Line(const Line&) = delete;
    ~Line()
    {
        SDL_DelEventWatch(OnEvent, this);
        SDL_AudioQuit();
    }

    /// Without one, the device plays silence. The one before is not asked any more.
    void SetSource(const Source* source)
    {
        const std::lock_guard guard(_lock);
        _source = source;
    }
    void Tend(float passedSeconds) { _sinceAsked += passedSeconds; }
    bool IsAsking() const { return _sinceAsked <= LongestWait; }
    bool HasDied() const { return _hasDied; }

private:
    /// Not every version of the library tells which device has gone, so it may have been another one.
    static int OnEvent(void* line, SDL_Event* event)
    {
        if (event->type == SDL_AUDIODEVICEREMOVED && !event->adevice.iscapture)
            static_cast<Line*>(line)->_hasDied = true;
        return 0;
    }

    /// Called by the device's thread.
    void Write(float* samples, int count)
    {
        _sinceAsked = 0;
        const std::lock_guard guard(_lock);
        if (_source)
            (*_source)(samples, count);
        else
            std::fill_n(samples, 2 * count, 0.f);
    }

    std::atomic<float> _sinceAsked = 0; ///< seconds since the device last wanted samples
    std::atomic<bool> _hasDied = false;
    std::mutex _lock;
    const Source* _source = nullptr;
};

SoundDevice::SoundDevice(Source source)
    : _source(std::move(source))
{
}

SoundDevice::~SoundDevice()
{
    if (!_line && !_answer.valid())
        return;
    Close();
    _answer.wait_for(LongestEnd);
}

void SoundDevice::Tend(float passedSeconds, bool isWanted)
{
    _untilNextTry -= passedSeconds;
    if (_line)
        _line->Tend(passedSeconds);
    if (_answer.valid())
        TakeAnswer();
    else if (!_line && isWanted && _untilNextTry <= 0)
        Open();
    else if (_line && (!isWanted || _line->HasDied()))
        Close();
}

void SoundDevice::Open()
{
    snd_lib_error_set_handler(Ignore);
    _answer = Ask([] { return std::make_unique<Line>(); });
}

void SoundDevice::Close()
{
    if (_line)
        _line->SetSource(nullptr);
    _answer = Ask([line = std::move(_line), last = std::move(_answer)]() mutable -> std::unique_ptr<Line> {
        if (last.valid()) // it may still be opening
            line = last.get();
        line.reset();
        return nullptr;
    });
}

void SoundDevice::TakeAnswer()
{
    if (_answer.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
        return;
    try {
        _line = _answer.get();
    } catch (const Error& error) {
        if (_pause == 1) // later it is no news
            Log::Warning(std::string("There is no sound: ") + error.what());
        _pause = std::min(2 * _pause, LongestPause);
        _untilNextTry = _pause;
        return;
    }
    if (!_line)
        return; // it has been closed
    _pause = _untilNextTry = 1;
    // While its server is away, another driver would take the card from it.
    SDL_SetHint(SDL_HINT_AUDIODRIVER, SDL_GetCurrentAudioDriver());
    Connect();
}

void SoundDevice::Connect() { _line->SetSource(_isPaused ? nullptr : &_source); }

void SoundDevice::SetPaused(bool isPaused)
{
    _isPaused = isPaused;
    if (_line)
        Connect();
}

bool SoundDevice::IsPlaying() const { return _line && !_isPaused && _line->IsAsking(); }

}

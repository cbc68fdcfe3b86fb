#include "engine/sound/SoundDevice.h"

#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/sound/Sound.h"

#include <SDL.h>
#include <algorithm>
#include <alsa/asoundlib.h>
#include <chrono>
#include <string>
#include <thread>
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
    std::future<uint32_t> Ask(Action action)
    {
        std::packaged_task<uint32_t()> task(std::move(action));
        auto answer = task.get_future();
        std::thread([task = std::move(task)]() mutable {
            task();
            SDL_TLSCleanup(); // the library keeps something for each thread that it didn't start itself
        }).detach();
        return answer;
    }

}

SoundDevice::SoundDevice(Source source)
    : _source(std::move(source))
{
}

SoundDevice::~SoundDevice()
{
    if (!_id && !_answer.valid())
        return;
    Close();
    _answer.wait_for(LongestEnd);
}

void SoundDevice::Tend(float passedSeconds, bool isWanted)
{
    _untilNextTry -= passedSeconds;
    if (!_isPaused)
        _sinceAsked += passedSeconds;
    if (_answer.valid())
        return TakeAnswer();
    if (!_id && isWanted && _untilNextTry <= 0)
        Open();
    else if (_id && (!isWanted || SDL_GetAudioDeviceStatus(_id) == SDL_AUDIO_STOPPED))
        Close();
}

void SoundDevice::Open()
{
    SDL_AudioSpec wanted {};
    wanted.freq = Sound::Rate;
    wanted.format = AUDIO_F32SYS;
    wanted.channels = 2;
    wanted.samples = SamplesAtOnce;
    wanted.userdata = this;
    wanted.callback = [](void* device, uint8_t* bytes, int size) {
        auto& self = *static_cast<SoundDevice*>(device);
        self._sinceAsked = 0;
        self._source(reinterpret_cast<float*>(bytes), size / int(2 * sizeof(float)));
    };
    snd_lib_error_set_handler(Ignore);
    // SDL_InitSubSystem would also count who uses what, but not for several threads.
    _answer = Ask([wanted] {
        const auto id = SDL_AudioInit(nullptr) == 0 ? SDL_OpenAudioDevice(nullptr, 0, &wanted, nullptr, 0) : 0;
        if (id)
            return id;
        const NotSupportedError error(SDL_GetError());
        SDL_AudioQuit();
        throw error;
    });
}

void SoundDevice::Close()
{
    SDL_PauseAudioDevice(_id, true); // however long it takes, nobody asks the source any more
    _id = 0;
    _answer = Ask([opening = std::move(_answer)] {
        if (opening.valid())
            opening.wait();
        SDL_AudioQuit();
        return 0;
    });
}

void SoundDevice::TakeAnswer()
{
    if (_answer.wait_for(std::chrono::seconds(0)) != std::future_status::ready)
        return;
    try {
        _id = _answer.get();
        _pause = 1;
    } catch (const Error& error) {
        if (_pause == 1) // later it is no news
            Log::Warning(std::string("There is no sound: ") + error.what());
        _pause = std::min(2 * _pause, LongestPause);
    }
    _untilNextTry = _pause;
    if (!_id)
        return;
    // While its server is away, another driver would take the card from it.
    SDL_SetHint(SDL_HINT_AUDIODRIVER, SDL_GetCurrentAudioDriver());
    SDL_PauseAudioDevice(_id, _isPaused);
}

void SoundDevice::SetPaused(bool isPaused)
{
    _isPaused = isPaused;
    if (_id)
        SDL_PauseAudioDevice(_id, isPaused);
}

bool SoundDevice::IsPlaying() const { return _id && !_isPaused && _sinceAsked <= LongestWait; }

}

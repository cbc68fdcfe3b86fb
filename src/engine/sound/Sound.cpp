#include "engine/sound/Sound.h"

#include "engine/Error.h"

#include <SDL.h>
#include <cstring>

namespace Morvane::Engine {

Sound::Sound(std::vector<Sample> samples)
    : _samples(std::move(samples))
{
}

std::shared_ptr<Sound> Sound::Load(const std::filesystem::path& file)
{
    SDL_AudioSpec form {};
    uint8_t* data = nullptr;
    uint32_t size = 0;
    if (!SDL_LoadWAV(file.c_str(), &form, &data, &size))
        throw IOError(file.string() + ": " + SDL_GetError());
    const std::unique_ptr<uint8_t, decltype(&SDL_FreeWAV)> owner(data, SDL_FreeWAV);
    if (form.freq != Rate || form.channels != 2 || form.format != AUDIO_S16SYS)
        throw IOError(file.string() + ": not in stereo with 16 bits and 48,000 samples a second");
    std::vector<Sample> samples(size / sizeof(Sample));
    std::memcpy(samples.data(), data, samples.size() * sizeof(Sample));
    return std::make_shared<Sound>(std::move(samples));
}

}

/*
 * Finds the first controller with rumble motors when constructed, keeps it open, and plays on it
 * until destroyed. Controllers connected later are not looked for. Without one, Play does nothing.
 */
#include "engine/platform/Vibration.h"

#include <SDL.h>

#include <algorithm>

namespace Morvane::Engine {

Vibration::Vibration()
{
    if (SDL_InitSubSystem(SDL_INIT_GAMECONTROLLER) != 0)
        return;
    // Nobody plays with it, and each event would have the picture drawn anew.
    for (Uint32 type = SDL_JOYAXISMOTION; type <= SDL_JOYBUTTONUP; ++type)
        SDL_EventState(type, SDL_IGNORE);
    for (Uint32 type = SDL_CONTROLLERAXISMOTION; type <= SDL_CONTROLLERBUTTONUP; ++type)
        SDL_EventState(type, SDL_IGNORE);
    for (int i = 0; i < SDL_NumJoysticks() && !_controller; ++i) {
        // One that can't rumble is closed again at the end of the round.
        const std::shared_ptr<SDL_GameController> controller(SDL_GameControllerOpen(i), &SDL_GameControllerClose);
        if (controller && SDL_GameControllerHasRumble(controller.get()))
            _controller = controller;
    }
}

Vibration::~Vibration()
{
    // The controller must be closed while its subsystem still runs.
    _controller.reset();
    SDL_QuitSubSystem(SDL_INIT_GAMECONTROLLER);
}

void Vibration::Play(float deep, float light, float seconds)
{
    // Values outside of 0 to 1 are clamped, as they would not fit into 16 bits; 0.5 gives 32767.
    const auto toStrength = [](float part) { return Uint16(std::clamp(part, 0.0f, 1.0f) * 0xFFFF); };
    if (_controller)
        SDL_GameControllerRumble(_controller.get(), toStrength(deep), toStrength(light), Uint32(seconds * 1000));
}

}

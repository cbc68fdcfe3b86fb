/*
 * Hands the choice to SDL's screen saver setting, which holds program-wide.
 */
#include "engine/platform/ScreenSleep.h"

#include <SDL.h>

namespace Morvane::Engine {

void AllowScreenSleep(bool isAllowed)
{
    if (isAllowed)
        SDL_EnableScreenSaver();
    else
        SDL_DisableScreenSaver();
}

}

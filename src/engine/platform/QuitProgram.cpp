/*
 * Posts the SDL_QUIT event that WindowEvents answers by setting its quit flag.
 */
#include "engine/platform/QuitProgram.h"

#include <SDL.h>

namespace Morvane::Engine {

void QuitProgram()
{
    SDL_Event event {};
    event.type = SDL_QUIT;
    SDL_PushEvent(&event);
}

}

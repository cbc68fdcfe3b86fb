#include "engine/graphics/OpenGL.h"

#include "engine/Error.h"

#include <SDL_video.h>

namespace Morvane::Engine::GL {

template <class Function>
static void LoadFunction(Function& function, const char* name)
{
    function = reinterpret_cast<Function>(SDL_GL_GetProcAddress(name));
    if (!function)
        throw NotSupportedError(std::string("The graphics driver has no ") + name);
}

void Load()
{
#define MORVANE_GL_LOAD(name) LoadFunction(name, "gl" #name);
    MORVANE_GL_FUNCTIONS(MORVANE_GL_LOAD)
#undef MORVANE_GL_LOAD
}

}

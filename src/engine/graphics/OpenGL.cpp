/*
 * Fetches the OpenGL functions from the driver and builds shader programs with them. Load needs a
 * current context and has to run before anything else here, since the other functions call through
 * the pointers it fills.
 */
#include "engine/graphics/OpenGL.h"

#include "engine/Error.h"

#include <SDL_video.h>

#include <string_view>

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
    // The list applies the macro to each name, which fills the pointer and adds the prefix "gl"
    // for the driver.
    MORVANE_GL_FUNCTIONS(MORVANE_GL_LOAD)
#undef MORVANE_GL_LOAD
}

bool HasCard()
{
    // Both names belong to Mesa's renderers that draw on the processor.
    const std::string_view card = reinterpret_cast<const char*>(GetString(GL_RENDERER));
    return card.find("llvmpipe") == std::string_view::npos && card.find("softpipe") == std::string_view::npos;
}

static void AddShader(unsigned program, GLenum kind, std::initializer_list<const char*> pieces)
{
    const unsigned shader = CreateShader(kind);
    ShaderSource(shader, int(pieces.size()), pieces.begin(), nullptr);
    CompileShader(shader);
    AttachShader(program, shader);
    // An attached shader is only marked here and lives as long as its program.
    DeleteShader(shader);
}

unsigned BuildProgram(
    std::initializer_list<const char*> vertexShader, std::initializer_list<const char*> fragmentShader)
{
    const unsigned program = CreateProgram();
    AddShader(program, GL_VERTEX_SHADER, vertexShader);
    AddShader(program, GL_FRAGMENT_SHADER, fragmentShader);
    LinkProgram(program);
    int isLinked = 0;
    GetProgramiv(program, GL_LINK_STATUS, &isLinked);
    // A shader that failed to compile makes linking fail too, so this one test covers both.
    if (!isLinked) {
        char text[1024] = "";
        GetProgramInfoLog(program, sizeof(text), nullptr, text);
        throw NotSupportedError(std::string("The graphics driver refuses a program: ") + text);
    }
    return program;
}

}

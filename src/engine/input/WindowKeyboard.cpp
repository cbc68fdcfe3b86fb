#include "engine/input/WindowKeyboard.h"

#include "engine/input/Keyboard.h"

#include <SDL2/SDL_events.h>

#include <optional>

namespace Morvane::Engine {

static std::optional<EditKey> ToEditKey(SDL_Keycode code)
{
    switch (code) {
    case SDLK_BACKSPACE:
        return EditKey::Backspace;
    case SDLK_DELETE:
        return EditKey::Delete;
    case SDLK_LEFT:
        return EditKey::Left;
    case SDLK_RIGHT:
        return EditKey::Right;
    case SDLK_HOME:
        return EditKey::Home;
    case SDLK_END:
        return EditKey::End;
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
        return EditKey::Enter;
    default:
        return {};
    }
}

bool HandleTyping(const SDL_Event& event)
{
    auto& keyboard = World::Current().GetSystem<Keyboard>();
    if (event.type == SDL_TEXTINPUT) {
        keyboard.Type(event.text.text);
        return true;
    }
    if (event.type != SDL_KEYDOWN)
        return false;
    if (const auto key = ToEditKey(event.key.keysym.sym))
        keyboard.Press(*key);
    return true;
}

}

/*
 * Sorts the typing out of SDL's events: text goes to the Keyboard as it was written, and editing
 * keys go there as a Key. Each key-down counts as handled, even one that has no Key, while a
 * key-up gives false.
 */
#include "engine/input/WindowKeyboard.h"

#include "engine/input/Keyboard.h"

#include <SDL2/SDL_events.h>

#include <optional>

namespace Morvane::Engine {

static std::optional<Key> ToKey(const SDL_Keysym& pressed)
{
    // Asked before the switch, which has no case for the letter: a plain "a" gives no Key here and
    // arrives as SDL_TEXTINPUT instead.
    if (pressed.sym == SDLK_a && pressed.mod & KMOD_CTRL)
        return Key::SelectAll;
    switch (pressed.sym) {
    case SDLK_BACKSPACE:
        return Key::Backspace;
    case SDLK_DELETE:
        return Key::Delete;
    case SDLK_LEFT:
        return Key::Left;
    case SDLK_RIGHT:
        return Key::Right;
    case SDLK_HOME:
        return Key::Home;
    case SDLK_END:
        return Key::End;
    case SDLK_RETURN:
    case SDLK_KP_ENTER:
        return Key::Enter;
    case SDLK_ESCAPE:
        return Key::Escape;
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
    const auto key = ToKey(event.key.keysym);
    // One that is held down moves and deletes on and on, but clicks once.
    if (key && !(event.key.repeat && (*key == Key::Enter || *key == Key::Escape)))
        keyboard.Press(*key);
    return true;
}

}

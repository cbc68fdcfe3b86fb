/*
 * Collects typed text and keys until the input phase, then delivers them in order to the one
 * target that holds the keyboard; keys go to Pressed when there is none. An input whose delivery
 * throws is logged, and the next ones still follow.
 */
#include "engine/input/Keyboard.h"

#include "engine/Log.h"
#include "engine/content/TextDecoding.h"
#include "engine/input/PlayerPresence.h"

#include <utility>

namespace Morvane::Engine {

void Keyboard::Take(Ref<IKeyboardTarget> target)
{
    if (target == _target)
        return;
    // The new target is set before the old one hears of it, so a Leave from within OnKeyboardLost
    // takes nothing from the new one.
    if (const auto last = std::exchange(_target, target))
        last->OnKeyboardLost();
}

void Keyboard::Leave(const IKeyboardTarget& target)
{
    if (_target == &target)
        Take({});
}

void Keyboard::OnInput()
{
    if (!_inputs.empty())
        World::Current().GetSystem<PlayerPresence>().Note();
    for (const auto& input : std::exchange(_inputs, {}))
        try {
            Deliver(input);
        } catch (...) {
            Log::CurrentException(this);
        }
}

void Keyboard::Deliver(const Input& input)
{
    if (const auto* key = std::get_if<Key>(&input)) {
        if (_target && *key != Key::Escape)
            _target->OnKeyPressed(*key);
        else
            Pressed.Raise(*key);
        return;
    }
    for (const char32_t character : ToCharacters(std::get<std::string>(input)))
        if (_target)
            _target->OnTyped(character);
}

}

#pragma once

#include "engine/Event.h"
#include "engine/World.h"

#include <string>
#include <string_view>
#include <variant>
#include <vector>

namespace Morvane::Engine {

/// Keys that do something without adding to a text.
enum class Key { Backspace, Delete, Left, Right, Home, End, SelectAll, Enter, Escape };

/// Gets what is typed, from the moment when it asks for the keyboard.
class IKeyboardTarget {
public:
    virtual ~IKeyboardTarget() = default;

    virtual void OnTyped(char32_t character) = 0;
    virtual void OnKeyPressed(Key key) = 0;
    /// Somebody else has the keyboard now, or nobody.
    virtual void OnKeyboardLost() = 0;
};

/// Brings what the player types to the one who has asked for it.
class Keyboard final : public FrameSystem {
public:
    /// Handed in by the window and by tests; the next input phase deals with them in this order.
    void Type(std::string_view text) { _inputs.emplace_back(std::string(text)); }
    void Press(Key key) { _inputs.emplace_back(key); }

    /// The escape key, and all those that nobody needs for typing.
    Event<Key> Pressed;

    void Take(Ref<IKeyboardTarget> target);
    /// Nothing happens when somebody else has the keyboard.
    void Leave(const IKeyboardTarget& target);

private:
    using Input = std::variant<std::string, Key>;

    void OnInput() override;
    void Deliver(const Input& input);

    std::vector<Input> _inputs;
    Ref<IKeyboardTarget> _target;
};

}

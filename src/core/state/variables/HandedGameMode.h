#pragma once

#include "core/app/general/Token.h"
#include "core/state/variables/DataVariable.h"

#include <memory>

namespace Morvane::Core {

/// A controls mode that one part of the game enables and another one ends: between them it lies in a shared variable.
class HandedGameMode final : public Engine::Object {
public:
    using Variable = DataVariable<std::shared_ptr<Engine::Object>>;

    explicit HandedGameMode(Token mode)
        : _mode(std::move(mode))
    {
    }

    /// Only then does the one go that was there before.
    static void Put(Variable& variable, Token mode)
    {
        const auto previous = Find(variable);
        variable.SetValue(std::make_shared<HandedGameMode>(std::move(mode)));
        if (previous)
            previous->_mode.Release();
    }
    static void End(Variable& variable)
    {
        const auto held = Find(variable);
        if (!held)
            return;
        variable.SetValue(nullptr);
        held->_mode.Release();
    }

private:
    static std::shared_ptr<HandedGameMode> Find(const Variable& variable)
    {
        return std::dynamic_pointer_cast<HandedGameMode>(variable.GetValue());
    }

    Token _mode;
};

}

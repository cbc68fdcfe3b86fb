#pragma once

#include "core/app/BaseBehaviour.h"

#include <string>

namespace Morvane::Engine {
class InputField;
}

namespace Morvane::Game {

/// Brings back the last text when the player leaves the input field on this object empty.
class InputFieldEmptyValueChecker final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<InputFieldEmptyValueChecker>& type);

    /// The field's `edited` calls it.
    void UpdateValue();

private:
    void OnEnabled() override;

    Engine::Ref<Engine::InputField> _inputField;
    std::string _oldValue;
};

}

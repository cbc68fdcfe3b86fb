#pragma once

#include "core/app/BaseBehaviour.h"

#include <string>
#include <vector>

namespace Morvane::Engine {
class Button;
class InputField;
}

namespace Morvane::Game {

/// Buttons can be used only while the text of the input field on this object matches a pattern.
class InputFieldRegexSelectableSwitcher final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<InputFieldRegexSelectableSwitcher>& type);

    void SetMatchPattern(std::string pattern);

private:
    void OnWake() override;
    void OnEnabled() override;
    void Update(const std::string& text);

    std::string _matchPattern;
    bool _revertMatching = false; ///< only while it does not match
    std::vector<Engine::Ref<Engine::Button>> _selectables;

    Engine::Ref<Engine::InputField> _inputField;
};

}

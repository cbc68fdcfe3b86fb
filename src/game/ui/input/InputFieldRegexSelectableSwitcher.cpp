/*
 * Switches a list of buttons by whether the text of the input field matches a pattern. The check
 * runs when the component is enabled, when the text changes and when a new pattern is set.
 */
#include "game/ui/input/InputFieldRegexSelectableSwitcher.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "game/ui/input/MatchPattern.h"
#include "game/ui/items/ShowInteractable.h"

namespace Morvane::Game {

REGISTER_TYPE(InputFieldRegexSelectableSwitcher);

void InputFieldRegexSelectableSwitcher::Describe(Engine::TypeBuilder<InputFieldRegexSelectableSwitcher>& type)
{
    type.Field("_matchPattern", &InputFieldRegexSelectableSwitcher::_matchPattern)
        .Field("_revertMatching", &InputFieldRegexSelectableSwitcher::_revertMatching)
        .Field("_selectables", &InputFieldRegexSelectableSwitcher::_selectables);
}

void InputFieldRegexSelectableSwitcher::OnWake() { _inputField = GetObject().Get<Engine::InputField>(); }

void InputFieldRegexSelectableSwitcher::OnEnabled()
{
    _inputField->Changed.Add(WhileEnabled(this), &InputFieldRegexSelectableSwitcher::Update);
    // The text may have changed while the component was disabled, so the buttons are brought up to
    // date at once.
    Update(_inputField->GetText());
}

void InputFieldRegexSelectableSwitcher::SetMatchPattern(std::string pattern)
{
    _matchPattern = std::move(pattern);
    // Before OnWake there is no field yet; the pattern is kept, and OnEnabled applies it.
    if (_inputField)
        Update(_inputField->GetText());
}

void InputFieldRegexSelectableSwitcher::Update(const std::string& text)
{
    // The inequality flips the result when _revertMatching is set: a match then gives false, no
    // match gives true.
    const bool isUseful = DoesMatch(text, _matchPattern) != _revertMatching;
    for (const auto& button : _selectables)
        if (button)
            ShowInteractable(*button, isUseful);
}

}

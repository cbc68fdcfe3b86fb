/*
 * Remembers the last text that wasn't empty and writes it back when UpdateValue finds the field
 * empty. OnEnabled must run first, as it finds the field and takes the starting text.
 */
#include "game/blocks/InputFieldEmptyValueChecker.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/InputField.h"

namespace Morvane::Game {

REGISTER_TYPE(InputFieldEmptyValueChecker);

void InputFieldEmptyValueChecker::Describe(Engine::TypeBuilder<InputFieldEmptyValueChecker>& type)
{
    type.Operation("UpdateValue", &InputFieldEmptyValueChecker::UpdateValue);
}

void InputFieldEmptyValueChecker::OnEnabled()
{
    _inputField = GetObject().Get<Engine::InputField>();
    _oldValue = _inputField->GetText();
}

void InputFieldEmptyValueChecker::UpdateValue()
{
    // With "Tom" remembered, an empty field shows "Tom" again, while "Ann" takes its place in
    // memory.
    if (const auto text = _inputField->GetText(); !text.empty())
        _oldValue = text;
    else
        _inputField->SetText(_oldValue);
}

}

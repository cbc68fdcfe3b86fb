/*
 * Waits for the Shown event of the popup above it, then activates the input field on its own
 * object once and stops listening.
 */
#include "game/blocks/InputFieldAutofocusSetter.h"

#include "core/presentation/popups/Popup.h"
#include "engine/SceneObject.h"
#include "engine/ui/InputField.h"

namespace Morvane::Game {

REGISTER_TYPE(InputFieldAutofocusSetter);

void InputFieldAutofocusSetter::OnWake()
{
    // A Popup must stand among the parents, since the result is used without a test.
    GetObject().GetInParents<Core::Popup>()->Shown.Add(this, &InputFieldAutofocusSetter::ActivateField);
}

/// Only the first time.
void InputFieldAutofocusSetter::ActivateField(Core::Popup& popup)
{
    popup.Shown.Remove(this, &InputFieldAutofocusSetter::ActivateField);
    GetObject().Get<Engine::InputField>()->Activate();
}

}

/*
 * Takes the text of an input field and raises it on the shared string event that the asset names.
 * Init has to run before AcceptValue, since it fetches the event that AcceptValue raises.
 */
#include "game/ui/popups/InputStringPopup.h"

#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/InputField.h"

namespace Morvane::Game {

REGISTER_TYPE(InputStringPopup);

void InputStringPopup::Describe(Engine::TypeBuilder<InputStringPopup>& type)
{
    type.Base<Popup>()
        .Field("_inputField", &InputStringPopup::_inputField)
        .Field("_inputValueAccepted", &InputStringPopup::_inputValueAccepted)
        .Operation("AcceptValue", &InputStringPopup::AcceptValue);
}

void InputStringPopup::Init()
{
    Popup::Init();
    _accepted = _dataVariablesManager->GetEventShared<std::string>(_inputValueAccepted);
}

void InputStringPopup::AcceptValue()
{
    // The text goes out as it stands, even when it is empty, and before the popup starts to hide.
    _accepted->Raise(_inputField->GetText());
    Hide();
}

}

#include "game/ui/popups/InputStringPetPopup.h"

#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/InputField.h"

namespace Morvane::Game {

REGISTER_TYPE(InputStringPetPopup);

void InputStringPetPopup::Describe(Engine::TypeBuilder<InputStringPetPopup>& type)
{
    type.Base<Popup>()
        .Field("_inputField", &InputStringPetPopup::_inputField)
        .Field("_inputValueAccepted", &InputStringPetPopup::_inputValueAccepted)
        .Operation("AcceptValue", &InputStringPetPopup::AcceptValue);
}

void InputStringPetPopup::Init()
{
    Popup::Init();
    _accepted = _dataVariablesManager->GetEventShared<Engine::AssetRef<PetId>, std::string>(_inputValueAccepted);
}

void InputStringPetPopup::Initialize(const std::shared_ptr<Popup::Args>& popupArgs)
{
    Popup::Initialize(popupArgs);
    if (const auto args = std::dynamic_pointer_cast<InputStringPetPopupArgs>(popupArgs))
        _pet = args->SelectedPetId;
}

void InputStringPetPopup::AcceptValue()
{
    _accepted->Raise(_pet, _inputField->GetText());
    Hide();
}

}

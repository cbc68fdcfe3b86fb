/*
 * Asks for a pet's name and raises it, together with the pet, through a shared event. Initialize
 * takes the pet from the arguments, OnShowing offers its present name as the suggestion, and
 * AcceptValue raises the result and hides the popup. The popup doesn't store the name itself; that
 * is up to whoever listens to the event.
 */
#include "game/ui/popups/InputStringPetPopup.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "engine/ui/InputField.h"
#include "game/pet/PetSpawner.h"
#include "game/pet/PetsSettings.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(InputStringPetPopup);

void InputStringPetPopup::Describe(Engine::TypeBuilder<InputStringPetPopup>& type)
{
    type.Base<Popup>()
        .Field("_inputField", &InputStringPetPopup::_inputField)
        .Field("_suggestion", &InputStringPetPopup::_suggestion)
        .Field("_inputValueAccepted", &InputStringPetPopup::_inputValueAccepted)
        .Field("_portrait", &InputStringPetPopup::_portrait)
        .Field("_close", &InputStringPetPopup::_close)
        .Operation("AcceptValue", &InputStringPetPopup::AcceptValue);
}

void InputStringPetPopup::InjectDependencies(Core::DependencyContainer& container)
{
    Popup::InjectDependencies(container);
    container.Resolve(_petsSettings);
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
    // _pet must be set by now, as both the portrait and GetName depend on it.
    _portrait->SetPet(_pet);
    // A pet without a name gets no close button, while one that has a name may keep it.
    _close->SetActive(!GetName().empty());
}

std::string InputStringPetPopup::GetName() const
{
    // An empty result stands for a pet without settings as well as for one without a name.
    return _petsSettings->HasSettings(_pet) ? _petsSettings->GetSettings(_pet).Name : "";
}

Engine::Ref<Engine::TextLabel> InputStringPetPopup::GetSuggestion() const
{
    const auto labels = _suggestion->GetAllInChildren<Engine::TextLabel>();
    // Takes the first active label among the children, so one of them must be active whenever this
    // is called.
    return *std::ranges::find_if(labels, [](const auto& label) { return label->IsActiveAndEnabled(); });
}

void InputStringPetPopup::OnShowing()
{
    Popup::OnShowing();
    if (const std::string name = GetName(); !name.empty())
        GetSuggestion()->SetText(name);
}

void InputStringPetPopup::AcceptValue()
{
    const std::string name = _inputField->GetText();
    // An empty field accepts the suggestion: if it reads "Rex" and nothing was typed, "Rex" is
    // raised.
    _accepted->Raise(_pet, name.empty() ? GetSuggestion()->GetText() : name);
    Hide();
}

}

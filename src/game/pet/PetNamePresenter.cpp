/*
 * Writes a pet's name through a format into the text label on the same object. Init shows the name
 * from the settings if the pet has any, and the name event updates it later. Injection finds that
 * event and settles which pet is meant, so it has to run before Init.
 */
#include "game/pet/PetNamePresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/FormatText.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "game/pet/PetsSettings.h"
#include "game/progression/chapters/ProgressionManager.h"

namespace Morvane::Game {

REGISTER_TYPE(PetNamePresenter);

void PetNamePresenter::Describe(Engine::TypeBuilder<PetNamePresenter>& type)
{
    type.Field("_petId", &PetNamePresenter::_petId)
        .Field("_petNameChanged", &PetNamePresenter::_petNameChanged)
        .Field("_format", &PetNamePresenter::_format);
}

void PetNamePresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_petsSettings);
    _nameChanged =
        container.Resolve<Core::DataVariablesManager>()->GetEventShared<Engine::AssetRef<PetId>, std::string>(
            _petNameChanged);
    // A pet set in the field wins; only an empty field takes the pet of the current chapter.
    if (!_petId)
        _petId = container.Resolve<ProgressionManager>()->GetCurrentChapterData()->GetPet();
}

void PetNamePresenter::Init()
{
    _nameChanged->Add(this, &PetNamePresenter::OnNameChanged);
    if (_petId && _petsSettings->HasSettings(_petId))
        Show(_petsSettings->GetSettings(_petId).Name);
}

void PetNamePresenter::OnNameChanged(Engine::AssetRef<PetId> pet, std::string name)
{
    // The event carries names of any pet, so those of others are skipped.
    if (pet == _petId)
        Show(name);
}

void PetNamePresenter::Show(const std::string& name)
{
    const auto label = GetObject().Get<Engine::TextLabel>();
    label->SetMarkup(false); // the player wrote it
    // With the default format "{0}", a name such as Rex appears unchanged.
    label->SetText(Engine::FormatText(_format, name));
}

}

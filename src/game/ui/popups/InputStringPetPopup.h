#pragma once

#include "core/presentation/popups/Popup.h"
#include "game/pet/PetId.h"

#include <string>

namespace Morvane::Engine {
class InputField;
class TextLabel;
}

namespace Morvane::Game {

class PetSpawner;
class PetsSettings;

/// Asks the player for the name of a pet, and announces it. A pet that has one already may keep it.
class InputStringPetPopup final : public Core::Popup {
public:
    struct InputStringPetPopupArgs : Popup::Args {
        Engine::AssetRef<PetId> SelectedPetId;
    };

    static void Describe(Engine::TypeBuilder<InputStringPetPopup>& type);

    void AcceptValue();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Initialize(const std::shared_ptr<Popup::Args>& popupArgs) override;
    void OnShowing() override;

    /// Empty as long as it has none.
    std::string GetName() const;
    Engine::Ref<Engine::TextLabel> GetSuggestion() const;

    Engine::Ref<Engine::InputField> _inputField;
    Engine::Ref<Engine::SceneObject> _suggestion; ///< shows the name that it gets when the player writes none
    Engine::AssetRef<Core::DataVariableAssetEvent> _inputValueAccepted;
    Engine::Ref<PetSpawner> _portrait;
    Engine::Ref<Engine::SceneObject> _close;

    Engine::Ref<PetsSettings> _petsSettings;
    Engine::AssetRef<PetId> _pet;
    Engine::Ref<Core::DataEvent<Engine::AssetRef<PetId>, std::string>> _accepted;
};

}

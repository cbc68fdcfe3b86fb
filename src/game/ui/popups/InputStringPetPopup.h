#pragma once

#include "core/presentation/popups/Popup.h"
#include "game/pet/PetId.h"

#include <string>

namespace Morvane::Engine {
class InputField;
}

namespace Morvane::Game {

/// Asks the player for the name of a pet, and announces it.
class InputStringPetPopup final : public Core::Popup {
public:
    struct InputStringPetPopupArgs : Popup::Args {
        Engine::AssetRef<PetId> SelectedPetId;
    };

    static void Describe(Engine::TypeBuilder<InputStringPetPopup>& type);

    void AcceptValue();

private:
    void Init() override;
    void Initialize(const std::shared_ptr<Popup::Args>& popupArgs) override;

    Engine::Ref<Engine::InputField> _inputField;
    Engine::AssetRef<Core::DataVariableAssetEvent> _inputValueAccepted;

    Engine::AssetRef<PetId> _pet;
    Engine::Ref<Core::DataEvent<Engine::AssetRef<PetId>, std::string>> _accepted;
};

}

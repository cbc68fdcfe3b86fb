#pragma once

#include "core/presentation/popups/Popup.h"

#include <string>

namespace Morvane::Engine {
class InputField;
}

namespace Morvane::Game {

/// Asks the player for a text, and announces what he has written.
class InputStringPopup : public Core::Popup {
public:
    static void Describe(Engine::TypeBuilder<InputStringPopup>& type);

    void AcceptValue();

protected:
    void Init() override;

private:
    Engine::Ref<Engine::InputField> _inputField;
    Engine::AssetRef<Core::DataVariableAssetEvent> _inputValueAccepted;

    Engine::Ref<Core::DataEvent<std::string>> _accepted;
};

}

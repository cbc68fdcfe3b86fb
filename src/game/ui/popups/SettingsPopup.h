#pragma once

#include "core/presentation/popups/Popup.h"

namespace Morvane::Engine {
class Toggle;
}

namespace Morvane::Game {

class UserSettings;

/// Lets the player switch music and sounds; each change holds at once.
class SettingsPopup final : public Core::Popup {
public:
    static void Describe(Engine::TypeBuilder<SettingsPopup>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    void ToggleMusic(bool isOn);
    void ToggleSfx(bool isOn);

    Engine::Ref<Engine::Toggle> _musicToggle;
    Engine::Ref<Engine::Toggle> _sfxToggle;

    Engine::Ref<UserSettings> _userSettings;
};

}

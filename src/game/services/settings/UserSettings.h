/*
 * Offers the player's settings to the rest of the game. The name and the haptic choice are fields
 * here, saved by Sync, while the states of music and sound effects are worked out from their mixer
 * parameters at each call and have no copy that could disagree with the mix.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/sound/AudioMixerExposedParameter.h"
#include "core/state/ISynchronizable.h"
#include "core/state/variables/DataVariable.h"
#include "core/state/variables/DataVariableAssets.h"
#include "engine/Event.h"

#include <string>

namespace Morvane::Core {
class SaveGroup;
}

namespace Morvane::Game {

// On is zero, so a cast from bool would turn the meaning round: true would become Off.
enum class ToggleOption { On = 0, Off = 1 };

/// What the player has set: a name, and whether there are music, sounds and haptics. The first two of these stand in
/// the mix, which saves them.
class UserSettings final : public Core::BaseBehaviour,
                           public Core::IInjectable,
                           public Core::IInitable,
                           public Core::ISynchronizable {
public:
    static void Describe(Engine::TypeBuilder<UserSettings>& type);

    const std::string& GetUserName() const { return _userName; }
    void SetUserName(const std::string& name);

    ToggleOption IsMusicActive() const { return IsActive(*_musicMixer); }
    // Sets the given option and doesn't flip the present one: On twice leaves the music on.
    void ToggleMusic(ToggleOption option) { Toggle(*_musicMixer, option); }
    ToggleOption IsSfxActive() const { return IsActive(*_soundEffectsMixer); }
    void ToggleSfx(ToggleOption option) { Toggle(*_soundEffectsMixer, option); }
    ToggleOption IsHapticActive() const { return _isHapticActive; }
    // Raises no event; the haptic choice has to be asked for when it is needed.
    void ToggleHaptic(ToggleOption option) { _isHapticActive = option; }

    const Engine::AssetRef<Core::AudioMixerExposedParameter>& GetMusicMixer() const { return _musicMixer; }
    const Engine::AssetRef<Core::AudioMixerExposedParameter>& GetSoundEffectsMixer() const
    {
        return _soundEffectsMixer;
    }

    // Raised once the new name is stored, and not for a name equal to the old one.
    Engine::Event<> UserNameChanged;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;

    static ToggleOption IsActive(const Core::AudioMixerExposedParameter& parameter);
    static void Toggle(Core::AudioMixerExposedParameter& parameter, ToggleOption option);

    Engine::AssetRef<Core::DataVariableAssetEvent> _userNameChanged; ///< others announce a new name by it
    // Both mixers are required, unlike the event above, which may be missing.
    Engine::AssetRef<Core::AudioMixerExposedParameter> _musicMixer;
    Engine::AssetRef<Core::AudioMixerExposedParameter> _soundEffectsMixer;

    Engine::Ref<Core::SaveGroup> _saveGroup;
    // Found through _userNameChanged during injection; Init listens to it only if there is one.
    Engine::Ref<Core::DataEvent<std::string>> _nameAnnounced;
    std::string _userName;
    ToggleOption _isHapticActive = ToggleOption::On;
};

}

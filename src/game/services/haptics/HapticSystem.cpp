/*
 * Passes haptic requests on to IHaptics when the request isn't empty, the device supports haptics
 * and the player's setting is On.
 */
#include "game/services/haptics/HapticSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/services/haptics/IHaptics.h"
#include "game/services/settings/UserSettings.h"

namespace Morvane::Game {

REGISTER_TYPE(HapticSystem);

void HapticSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_haptics, _userSettings);
}

bool HapticSystem::IsSupported() const { return _haptics->IsSupported(); }

// The device is asked first, so the setting isn't read where haptics are unsupported.
bool HapticSystem::IsActive() const { return IsSupported() && _userSettings->IsHapticActive() == ToggleOption::On; }

void HapticSystem::CallHaptic(const Engine::AssetRef<Match3::HapticType>& type)
{
    if (type && IsActive())
        _haptics->Play(type->GetType());
}

void HapticSystem::CallPatternHaptic(const std::string& pattern)
{
    if (!pattern.empty() && IsActive())
        _haptics->PlayPattern(pattern);
}

// Not tied to IsActive, so an effect still running after the player switched haptics off can be
// stopped.
void HapticSystem::StopAllHaptics() { _haptics->StopAll(); }

}

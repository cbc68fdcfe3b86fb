#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "match3/board/impact/IHapticSystem.h"

#include <string>

namespace Morvane::Game {

class IHaptics;
class UserSettings;

/// Everybody's way to let the player feel something. Does nothing when he has switched that off, or can't.
class HapticSystem final : public Core::BaseBehaviour, public Core::IInjectable, public Match3::IHapticSystem {
public:
    bool IsSupported() const;

    void CallHaptic(const Engine::AssetRef<Match3::HapticType>& type) override;
    /// See IHaptics for the pattern.
    void CallPatternHaptic(const std::string& pattern);
    void StopAllHaptics();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    bool IsActive() const;

    Engine::Ref<IHaptics> _haptics;
    Engine::Ref<UserSettings> _userSettings;
};

}

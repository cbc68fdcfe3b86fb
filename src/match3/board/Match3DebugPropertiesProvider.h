/*
 * Declares a scene behaviour that goes through injection, initialization and disposal, and holds
 * references to the debug system and to the two sources it reports from.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"

namespace Morvane::Core {
class DebugPropertiesSystem;
class ICustomRandom;
}

namespace Morvane::Match3 {

class ICurrentLevelInfoProvider;

/// Shows developers which level is being played, and with which seed.
class Match3DebugPropertiesProvider final : public Core::BaseBehaviour,
                                            public Core::IInjectable,
                                            public Core::IInitable,
                                            public Core::IDisposable {
private:
    // Registration and removal both go by this name, so they have to share the constant.
    static constexpr const char* SeedPropertyName = "Match3Seed";
    static constexpr const char* LevelPropertyName = "Match3Level";

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    // Has to undo both registrations of Init, since their callbacks point to this object.
    void Dispose() override;

    // Resolved by id, unlike the other two, so it is the same source that the board's scene binds
    // under that id.
    Engine::Ref<Core::ICustomRandom> _random;
    Engine::Ref<Core::DebugPropertiesSystem> _debugPropertiesSystem;
    Engine::Ref<ICurrentLevelInfoProvider> _currentLevel;
};

}

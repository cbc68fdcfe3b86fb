#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Object.h"
#include "engine/Ref.h"
#include "match3/levels/ILevelEnd.h"
#include "match3/levels/completion/failure/LevelFailureSystem.h"

namespace Morvane::Match3 {

/// Tells the failure system, which outlives the level's scene, how the level in play begins and ends.
class LevelFailureAgent final : public Engine::Object, public Core::IInjectable {
public:
    explicit LevelFailureAgent(LevelFailureSystem& system)
        : _system(system)
    {
    }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    void OnLevelEnded(bool isSuccessful);

    const Engine::Ref<LevelFailureSystem> _system;
};

}

#pragma once

#include "match3/specials/ExplosionEffectSystem.h"

namespace Morvane::Match3 {

/// Sends a shock wave over the board from where its object appears.
class ExplosionEffectSpawner final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ExplosionEffectSpawner>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    ExplosionEffectSystem::EffectSettings _explosionEffectSettings;
    Engine::Ref<ExplosionEffectSystem> _explosionEffectSystem;
};

}

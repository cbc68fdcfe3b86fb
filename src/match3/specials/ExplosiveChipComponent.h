#pragma once

#include "engine/Event.h"
#include "match3/specials/ExplosionLogic.h"
#include "match3/specials/SpecialChipComponent.h"

#include <string>

namespace Morvane::Engine {
class Animator;
}

namespace Morvane::Match3 {

/// A bomb: hits the cells around it, and shakes the board.
class ExplosiveChipComponent final : public SpecialChipComponent {
public:
    static void Describe(Engine::TypeBuilder<ExplosiveChipComponent>& type);

    const ImpactTypeRef& GetImpactType() const { return _impactType; }

    /// With the end of the chip's own impact: whoever shows the explosion keeps the chip as long as he needs it.
    Engine::Event<Core::Hold&, ExplosionLogic&> Exploding;
    Engine::Event<> ExplosionEffectActivated;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    void PlanImpacts() override;
    void CancelImpacts() override { _explosionLogic->CancelImpact(); }
    Answer PerformImpacts(Core::Hold& impactEnd) override;

    ImpactTypeRef _impactType;
    float _radius = 1;
    Engine::AssetRef<ExplosiveSettings> _settings;
    std::string _gridShakeAnimName = "Shake";

    Engine::Ref<Engine::Animator> _levelAnimator;
    std::shared_ptr<ExplosionLogic> _explosionLogic;
};

}

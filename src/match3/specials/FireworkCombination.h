#pragma once

#include "match3/specials/ExplosionLogic.h"
#include "match3/specials/FireworkCombinationProvider.h"
#include "match3/specials/FireworkMissileLogic.h"
#include "match3/specials/SpecialPairCombination.h"

namespace Morvane::Match3 {

/// Base of what a firework does with another special chip: its missile does more than it would alone.
class FireworkCombination : public SpecialPairCombination {
public:
    FireworkCombination(
        ChipComponent& source, Engine::Ref<ChipComponent> target, FireworkCombinationProvider& provider);

protected:
    using Missile = std::shared_ptr<FireworkMissileLogic>;

    void InjectDependencies(Core::DependencyContainer& container) override;
    bool IsEffectOver() const override;

    static Missile TakeMissile(const Engine::Ref<ChipComponent>& firework);
    static void Launch(const Missile& missile);
    const Missile& GetMissile() const { return _missile; }

private:
    void PlanEffect(Engine::Vector2Int center) final;
    void CancelEffect() final;
    Answer PerformEffect(Core::Hold& impactEnd) final;
    void OnCompleting(Core::Hold&) { OnLanded(*_missile->GetTarget()); }

    /// Of the missiles that fly besides the source's.
    virtual void PlanMoreMissiles(FireworkMissileLogic::Targets& /*targets*/) { }
    virtual void CancelMoreMissiles() { }
    virtual void LaunchMoreMissiles() { }
    virtual void OnLanded(CellComponent& /*cell*/) { }

    FireworkCombinationProvider& _provider;

    Engine::Ref<Core::ICustomRandom> _random;
    Engine::Ref<IGoalsSystem> _goalsSystem;
    Engine::Ref<GridSystem> _gridSystem;
    Missile _missile;
    std::shared_ptr<ExplosionLogic> _launchExplosionLogic;
};

}

#pragma once

#include "match3/specials/ExplosionLogic.h"
#include "match3/specials/FireworkCombinationProvider.h"
#include "match3/specials/FireworkMissileLogic.h"
#include "match3/specials/SpecialPairCombination.h"

namespace Morvane::Match3 {

/// Base of what a firework does with another special chip: its missile does more than it would alone. It is over when
/// all missiles have landed, and all that they set off has ended.
class FireworkCombination : public SpecialPairCombination {
public:
    FireworkCombination(
        ChipComponent& source, Engine::Ref<ChipComponent> target, FireworkCombinationProvider& provider);

protected:
    using Missile = std::shared_ptr<FireworkMissileLogic>;

    void InjectDependencies(Core::DependencyContainer& container) override;

    static Missile TakeMissile(const Engine::Ref<ChipComponent>& firework);
    /// Has begun, or will in a moment.
    void WaitFor(std::shared_ptr<ImpactWave> wave) { _waves.push_back(std::move(wave)); }

private:
    void PlanEffect(Engine::Vector2Int center) final;
    void CancelEffect() final;
    Answer PerformEffect(Core::Hold& impactEnd) final;
    bool IsEffectOver() const final;
    void OnCompleting() { OnLanded(*_missiles.front()->GetTarget()); }

    /// Those that fly besides the source's.
    virtual std::vector<Missile> CreateMoreMissiles() { return {}; }
    /// The source's missile gives way to one that shows what it carries.
    virtual void OnLaunching();
    /// The source's missile has hit its target.
    virtual void OnLanded(CellComponent& /*cell*/) { }

    FireworkCombinationProvider& _provider;

    Engine::Ref<Core::ICustomRandom> _random;
    Engine::Ref<IGoalsSystem> _goalsSystem;
    Engine::Ref<GridSystem> _gridSystem;
    std::vector<Missile> _missiles; ///< the source's comes first
    std::shared_ptr<ExplosionLogic> _launchExplosionLogic;
    std::vector<std::shared_ptr<ImpactWave>> _waves;
};

}

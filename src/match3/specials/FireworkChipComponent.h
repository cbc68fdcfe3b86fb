#pragma once

#include "engine/Event.h"
#include "match3/specials/ExplosionLogic.h"
#include "match3/specials/FireworkMissileLogic.h"
#include "match3/specials/SpecialChipComponent.h"

namespace Morvane::Match3 {

/// Hits the cells beside it and sends a missile to a cell that the player needs.
class FireworkChipComponent final : public SpecialChipComponent {
public:
    static void Describe(Engine::TypeBuilder<FireworkChipComponent>& type);

    const std::shared_ptr<FireworkMissileLogic>& GetMissileLogic() const { return _missileLogic; }
    /// For whoever launches it; the chip has another one then.
    std::shared_ptr<FireworkMissileLogic> TakeMissileLogic();
    const FireworkSettings& GetSettings() const { return *_fireworkSettings; }

    /// With the end of the chip's own impact, before anything is hit.
    Engine::Event<Core::Hold&> Launching;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    void PlanImpacts() override;
    void CancelImpacts() override;
    Answer PerformImpacts(Core::Hold& impactEnd) override;
    std::shared_ptr<FireworkMissileLogic> MakeMissileLogic() const;

    Engine::AssetRef<FireworkSettings> _fireworkSettings;
    Engine::AssetRef<ExplosiveSettings> _explosiveSettings; ///< of the launch

    Engine::Ref<Core::ICustomRandom> _random;
    Engine::Ref<IGoalsSystem> _goalsSystem;
    Engine::Ref<GridSystem> _gridSystem;
    std::shared_ptr<ExplosionLogic> _launchExplosionLogic;
    std::shared_ptr<FireworkMissileLogic> _missileLogic;
};

}

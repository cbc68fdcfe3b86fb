#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "match3/board/impact/ImpactTypeRef.h"
#include "match3/levels/ILevelComponentSynchronizable.h"
#include "match3/mechanics/ways/WallPosition.h"

#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class CellComponent;
class GridSystem;
class HealthController;
class Impact;
class WallSystem;
struct MatchImpact;

/// Stands between two cells. It breaks when both are hit at the same time, or the only one beside a hole; the health
/// controller on its object says by what.
class Wall final : public Core::BaseBehaviour, public ILevelComponentSynchronizable, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<Wall>& type);

    const WallPosition& GetPosition() const { return _position; }
    /// The existing cells beside it.
    const std::vector<Engine::Ref<CellComponent>>& GetCells() const { return _cells; }
    /// What a move gains by breaking it.
    float GetDestructionWeight() const { return _destructionWeight; }

    /// By what is scheduled now.
    bool WillBeDestroyed() const;
    bool WouldBreak(const std::vector<MatchImpact>& impacts) const;
    /// It breaks; its object goes right afterwards.
    Engine::Event<> Impacting;

    std::string GetUniqueName() const override { return "Wall"; }
    void Sync(Core::State& state) override;
    void OnBuildingLevelSynchronized() override;
    void OnLevelBuilt() override { }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnStart() override;
    void OnDestroyed() override;

    bool Accepts(const ImpactTypeRef& type) const;
    void OnImpactScheduled(CellComponent& cell, Impact& impact);
    void OnImpactCancelled(CellComponent& cell, Impact& impact);
    void OnCellImpacted();
    void StopListening();

    float _destructionWeight = 0;

    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<WallSystem> _wallSystem;
    Engine::Ref<Core::Instantiator> _instantiator;

    WallPosition _position;
    Engine::Ref<HealthController> _healthController;
    std::vector<Engine::Ref<CellComponent>> _cells;
    std::vector<Engine::Ref<CellComponent>> _impactScheduledCells; ///< one for each impact of the running wave
};

}

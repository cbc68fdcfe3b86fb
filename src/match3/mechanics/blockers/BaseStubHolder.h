#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Vector.h"
#include "match3/board/impact/ImpactTypeRef.h"
#include "match3/levels/ILevelComponentSynchronizable.h"

#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class CellComponent;
class GridSystem;
class HealthController;
class Impact;
class SingleStubChip;

/// A blocker that covers several cells. The board knows only the stub chips that fill them; the holder has the health,
/// decides which hits count, and takes the chips with it when it goes.
class BaseStubHolder : public Core::BaseBehaviour, public ILevelComponentSynchronizable, public Core::IInjectable {
public:
    using Stubs = std::vector<Engine::Ref<SingleStubChip>>;

    static void Describe(Engine::TypeBuilder<BaseStubHolder>& type);

    /// In the order of the layout.
    const Stubs& GetStubs() const { return _stubs; }
    int GetHealth() const;

    /// A hit counts. The health still has its old value.
    Engine::Event<Core::Hold& /*impactEnd*/> Impacted;
    /// The health is gone. The chips go, and the holder with them, when everybody has let go.
    Engine::Event<Core::Hold&> Consuming;
    /// One of what the blocker's goal counts is done.
    Engine::Event<> UnitConsumed;

    // Called by the stub chips
    virtual void OnImpactScheduled(CellComponent&, Impact&) { }
    virtual void OnStubImpacted(SingleStubChip& stub, const ImpactTypeRef& type, Core::Hold& impactEnd);

    // The level's layout
    LevelPartOrder GetOrder() const override { return LevelPartOrder::AfterOthers; }
    void Sync(Core::State& state) override;
    void OnBuildingLevelSynchronized() override { }
    void OnLevelBuilt() override;

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;

    /// Before the positions of its chips in the name of its object.
    virtual std::string GetNamePrefix() const { return GetUniqueName() + "_"; }
    virtual void OnStubsFound() { }
    virtual Engine::Vector3 FindPosition() const;
    /// The chips have gone. Most kinds count as one for their goal.
    virtual void OnConsumed() { UnitConsumed.Raise(); }
    /// How many of its cells can have a hit running.
    virtual int GetHitsAtOnce() const { return 1; }

    void LoseHealth(int amount);
    bool IsConsumption(const Impact& impact) const;
    virtual std::shared_ptr<Impact> ScheduleConsumption(const SingleStubChip& stub) const;
    /// The last chip leaves before the holder does.
    void ConsumeLastStub(Impact& consumption);
    /// A hit has not ended yet, whether it counted or not; a chip that is hit can't go.
    bool IsAnyStubHit() const;
    Core::Instantiator& GetInstantiator() const { return *_instantiator; }

private:
    bool FindStubs();
    void OnHealthChanged(int health);
    void OnConsumptionReleased(std::vector<std::shared_ptr<Impact>> impacts);
    Engine::Routine Consume(std::vector<std::shared_ptr<Impact>> impacts);

    std::vector<Engine::Vector2Int> _stubChipPositions;
    Engine::Ref<HealthController> _healthController;
    ImpactTypeRef _stubConsumeImpactType; ///< the chips take no other kind
    ImpactTypeRef _selfImpactType; ///< how the holder loses its own health

    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<Core::Instantiator> _instantiator;
    Stubs _stubs;
    Stubs _impactedStubs; ///< a hit that counted is still running there
};

}

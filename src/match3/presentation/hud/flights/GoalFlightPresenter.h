#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Vector.h"
#include "match3/board/stabilization/IFieldDestabilizer.h"
#include "match3/board/views/ViewHold.h"
#include "match3/levels/requirements/IRequirementProjectile.h"

#include <optional>
#include <string>

namespace Morvane::Core {
class Instantiator;
class MovementSequence;
}

namespace Morvane::Match3 {

class FieldStabilizationSystem;
class IChipPresenter;
class RequirementViewProvider;

/// Flies something to a goal on the screen for a chip that was consumed. The chip keeps its cell until take-off, the
/// board does not settle before the landing, and the goal counts then, or when the flight is lost.
class GoalFlightPresenter : public Core::BaseBehaviour,
                            public IRequirementProjectile,
                            public IFieldDestabilizer,
                            public Core::IInjectable,
                            public Core::IInitable,
                            public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<GoalFlightPresenter>& type);

    void Activate(ChipComponent& chip, Core::Hold& impactEnd, RequirementInstance& goal, Core::Hold& counting) final;
    /// With the chip, still in its cell.
    Engine::Event<ChipComponent&> Activating;
    /// Lands at once.
    void ForceDestroy();
    bool IsStable() const final { return !_counting; }

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    /// Gives the view whose animator shows the take-off.
    virtual Engine::Ref<IChipPresenter> Prepare(ChipComponent& chip) = 0;
    virtual void OnTakenOff() { }
    /// None when there is nothing to fly to: then the goal counts at once.
    virtual std::optional<Engine::Vector3> FindTarget();

    /// The chip's view goes along with this object from now on. None when the chip has lost it already.
    Engine::Ref<IChipPresenter> TakeView(ChipComponent& chip);
    Core::Instantiator& GetInstantiator() const { return *_instantiator; }

private:
    void TakeOff();
    void ShrinkToGoal();
    void Land();

    std::string _chipStateTrigger = "OnConsumeFlight"; ///< starts the take-off; without one the flight begins at once
    std::string _goalFlightState = "ConsumeFlight"; ///< entered when the view leaves its cell

    Engine::Ref<RequirementViewProvider> _requirementViewProvider;
    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<FieldStabilizationSystem> _stabilizationSystem;

    Engine::Ref<RequirementInstance> _requirement;
    Engine::Ref<IChipPresenter> _takingOff;
    Engine::Ref<Core::MovementSequence> _sequence;
    ViewHold _impactEnd;
    ViewHold _counting;
    bool _isUnderWay = false;
};

}

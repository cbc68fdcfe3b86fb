#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/chip/IImpactController.h"
#include "match3/rules/GenerationSource.h"

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class ChipGoalInstance;
class ChipTagToGameObjectFactory;
class GenerationSystem;
class IGoalsSystem;

/// Takes part in the impacts of all chips, and lets each goal that wants one count it when it is consumed.
class GoalChipImpactController final : public Core::BaseBehaviour,
                                       public Core::IInjectable,
                                       public Core::IInitable,
                                       public IImpactController {
public:
    static void Describe(Engine::TypeBuilder<GoalChipImpactController>& type);

    const ImpactPriority& GetPriority() const override { return _priority; }
    Answer OnImpact(ChipComponent& chip, const ImpactTypeRef& type, Core::Hold& impactEnd) override;
    void Cancel() override { }
    void ForceDestroy() override { }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    void OnChipGenerated(ChipComponent& chip);
    /// `Exclusive` when something flies to the goal.
    Answer Count(ChipGoalInstance& goal, ChipComponent& chip, Core::Hold& impactEnd);

    ImpactPriority _priority;
    ChipGenerationHandlerOrder _chipGenerationHandlerOrder;
    /// Templates with an IRequirementProjectile. Chips of a kind without one count at once.
    Engine::AssetRef<ChipTagToGameObjectFactory> _flights;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<GenerationSystem> _generationSystem;
    Engine::Ref<IGoalsSystem> _goalsSystem;
};

}

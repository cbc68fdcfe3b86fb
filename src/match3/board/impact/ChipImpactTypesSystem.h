/*
 * Declares a system that works entirely through callbacks: it has no public operations besides
 * Describe. The container supplies the services and the impact type, Init hooks into chip
 * generation, and Examine then serves both new chips and chips whose tags change.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/chip/ChipTagSet.h"
#include "match3/board/impact/ImpactTypeRef.h"
#include "match3/rules/GenerationSource.h"

namespace Morvane::Match3 {

class ChipComponent;
class GenerationSystem;
class IChipGoals;

/// Keeps chips that an open goal counts from being replaced by others.
class ChipImpactTypesSystem final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<ChipImpactTypesSystem>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    void OnChipGenerated(ChipComponent& chip);
    // Takes just the chip, so that it can be the handler of TagsSetChanged as well as a direct
    // call.
    void Examine(ChipComponent& chip);

    std::vector<ChipTagSet::Tag> _excludedChipTags; ///< goals for exactly such a tag protect nothing
    ChipGenerationHandlerOrder _chipGenerationHandlerOrder;

    Engine::Ref<GenerationSystem> _generation;
    Engine::Ref<IChipGoals> _goals;
    ImpactTypeRef _replaceImpactType;
};

}

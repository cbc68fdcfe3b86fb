/*
 * Declares the shared course of a swap between a rainbow and another special chip, with three
 * types that differ only in identity. The provider supplies the replacement chips, the rainbow
 * reports contacts and completion, and WaitForCompletion waits on the state these leave behind.
 */
#pragma once

#include "core/app/invocation/DeferredInvocation.h"
#include "match3/board/impact/ImpactTypeRef.h"
#include "match3/specials/BaseSourceChipMoveCombination.h"

namespace Morvane::Core {
class ICustomRandom;
}

namespace Morvane::Match3 {

class GenerationSystem;
class RainbowComponent;
class RainbowSpecialCombinationProvider;

/// The rainbow's rays turn every chip of its colour into a special one. When all have arrived, these go off together.
class RainbowSpecialCombination : public BaseSourceChipMoveCombination {
public:
    // The source has to carry a RainbowComponent, as _rainbow is taken from it.
    RainbowSpecialCombination(
        ChipComponent& source, Engine::Ref<ChipComponent> target, RainbowSpecialCombinationProvider& provider);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    Impacts ScheduleImpact() override;
    Engine::Routine WaitForCompletion(Impacts impacts) override;

    void OnContact(Impact& impact);
    void OnRaysDone() { _areRaysDone = true; }
    void OnSourceCancelling();
    void OnTargetCancelling();
    void ActivateChips();

    // A plain reference, so the provider has to outlive the combination.
    RainbowSpecialCombinationProvider& _provider;
    // May become empty while the combination runs; WaitForCompletion takes that as the end of the
    // rays.
    const Engine::Ref<RainbowComponent> _rainbow;

    Engine::Ref<Core::ICustomRandom> _random;
    Engine::Ref<GenerationSystem> _generationSystem;
    ImpactTypeRef _replacingImpactType;
    std::vector<Engine::Ref<ChipComponent>> _chips; ///< those that rays have made
    // Set on completion, and also when the source's impact is cancelled.
    bool _areRaysDone = false;
};

// Adds nothing but a type of its own for its provider to instantiate, like the two below.
class RainbowBombCombination final : public RainbowSpecialCombination {
    using RainbowSpecialCombination::RainbowSpecialCombination;
};
class RainbowFireworkCombination final : public RainbowSpecialCombination {
    using RainbowSpecialCombination::RainbowSpecialCombination;
};
class RainbowLineBreakerCombination final : public RainbowSpecialCombination {
    using RainbowSpecialCombination::RainbowSpecialCombination;
};

}

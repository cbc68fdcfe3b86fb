/*
 * Declares a controller that is at the same time a destabilizer of the board, with the lock on the
 * impact as the one state behind both roles.
 */
#pragma once

#include "core/app/invocation/DeferredInvocation.h"
#include "match3/board/chip/IImpactController.h"
#include "match3/board/stabilization/IFieldDestabilizer.h"

#include <memory>

namespace Morvane::Match3 {

class MatchCreationAssetSpecialChip;
class MatchSystem;

/// Gives a hidden chip time to go when a special one takes its place. The board does not settle meanwhile.
class MatchSpecialReplacingChipImpactController final
    : public Engine::Object,
      public IImpactController,
      public IFieldDestabilizer,
      public std::enable_shared_from_this<MatchSpecialReplacingChipImpactController> {
public:
    // Create it through a shared pointer, as OnImpact calls shared_from_this.
    MatchSpecialReplacingChipImpactController(const MatchCreationAssetSpecialChip& settings, MatchSystem& system);

    const ImpactPriority& GetPriority() const override;
    Answer OnImpact(ChipComponent& chip, const ImpactTypeRef& type, Core::Hold& impactEnd) override;
    // Does nothing, like ForceDestroy: the timer started by OnImpact does the releasing.
    void Cancel() override { }
    void ForceDestroy() override { }

    // Unstable for as long as the impact is held.
    bool IsStable() const override { return !_impactEnd; }

private:
    void Release(const Engine::Ref<ChipComponent>& chip, const ImpactTypeRef& type);

    const MatchCreationAssetSpecialChip& _settings;
    MatchSystem& _system;
    Core::Hold _impactEnd;
};

}

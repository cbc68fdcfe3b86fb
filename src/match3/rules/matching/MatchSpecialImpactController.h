/*
 * Declares the controller that stands between the impacts on the chips of a match and their end.
 * Its state is made of the locks it holds and a count of flights, and both are settled when that
 * count is back at zero.
 */
#pragma once

#include "core/app/invocation/DeferredInvocation.h"
#include "engine/graphics/SortedPart.h"
#include "match3/board/chip/IImpactController.h"

#include <memory>
#include <vector>

namespace Morvane::Match3 {

class CellComponent;
class ImmediateReplacementPresenter;
class Match;
class MatchCreationAssetSpecialChip;
class MatchSystem;

/// Shows how a special chip comes into being: the chips of the match fly into it, and none of them is gone before the
/// last one has arrived.
class MatchSpecialImpactController final : public Engine::Object,
                                           public IImpactController,
                                           public std::enable_shared_from_this<MatchSpecialImpactController> {
public:
    MatchSpecialImpactController(MatchSystem& system, ChipComponent& specialChip,
        Engine::Ref<CellComponent> cellOfReplacedChip, const MatchCreationAssetSpecialChip& settings,
        ImpactTypeRef replaceType);

    // The object must already be owned by a shared pointer, since flights take hold of it through
    // shared_from_this.
    void Begin(const Match& match);

    const ImpactPriority& GetPriority() const override;
    Answer OnImpact(ChipComponent& chip, const ImpactTypeRef& type, Core::Hold& impactEnd) override;
    // Neither this nor ForceDestroy stops a flight; the timers run on and release the locks.
    void Cancel() override { }
    void ForceDestroy() override { }

private:
    // The chip may vanish on the way; the lock is kept beside it so that it can be released all
    // the same.
    struct FlyingChip {
        Engine::Ref<ChipComponent> Chip;
        Core::Hold ImpactEnd;
    };

    void ShowAppearance();
    void Fly(ChipComponent& chip);
    void OnLanded();

    MatchSystem& _system;
    Engine::Ref<ChipComponent> _specialChip;
    // Null if no chip in a stack has to make way.
    Engine::Ref<CellComponent> _cellOfReplacedChip;
    const MatchCreationAssetSpecialChip& _settings;
    ImpactTypeRef _replaceType;

    std::vector<FlyingChip> _flyingChips;
    int _flights = 0;
    // Apart from the list, as this chip does not fly but waits for those that do.
    Core::Hold _replacedImpactEnd;
    Engine::Ref<ImmediateReplacementPresenter> _replacement; ///< on the special chip's view
    std::vector<Engine::SortingPush> _sorting;
};

}

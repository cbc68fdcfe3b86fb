/*
 * Turns the chips that a rainbow's rays reach into special ones and sets them off together.
 * ScheduleImpact hooks into the rainbow, OnContact then replaces chips one by one, and
 * WaitForCompletion holds back ActivateChips until the rays are done and the new chips have
 * settled. The list of made chips and the flag for finished rays link these steps.
 */
#include "match3/specials/RainbowSpecialCombination.h"

#include "core/app/di/DependencyContainer.h"
#include "core/util/ICustomRandom.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipStatusController.h"
#include "match3/board/impact/Impact.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "match3/specials/RainbowComponent.h"
#include "match3/specials/RainbowSettings.h"
#include "match3/specials/RainbowSpecialCombinationProvider.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(RainbowBombCombination);
REGISTER_TYPE(RainbowFireworkCombination);
REGISTER_TYPE(RainbowLineBreakerCombination);

RainbowSpecialCombination::RainbowSpecialCombination(
    ChipComponent& source, Engine::Ref<ChipComponent> target, RainbowSpecialCombinationProvider& provider)
    : BaseSourceChipMoveCombination(source, target, provider.GetCellProcessType())
    , _provider(provider)
    , _rainbow(source.GetObject().Get<RainbowComponent>())
{
}

void RainbowSpecialCombination::InjectDependencies(Core::DependencyContainer& container)
{
    BaseSourceChipMoveCombination::InjectDependencies(container);
    _random = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
    container.Resolve(_generationSystem);
    _replacingImpactType = container.Resolve<ImpactType>(Match3Ids::ChipBonusReplace);
}

Combination::Impacts RainbowSpecialCombination::ScheduleImpact()
{
    if (!_rainbow->GetCurrentTargetChipTag())
        _rainbow->SetCurrentTargetChipTag(_rainbow->FindRandomTargetCommonChipTag());
    _rainbow->SetContactAction({ *this, [this](Impact& impact) { OnContact(impact); } });
    _rainbow->OnImpactCompleted.Add(this, &RainbowSpecialCombination::OnRaysDone);
    // Must come before the target's consumption is scheduled below, or the target would plan its
    // own impacts at that moment.
    GetTarget()->GetObject().Get<SpecialChipComponent>()->SetAutoActivationEnabled(false);

    const auto& ownType = _rainbow->GetCurrentSelfConsumptionImpactType();
    // Source first, target last: the cancel handlers below are attached by front and back.
    Impacts impacts { ownType ? GetSource()->Impacts.ScheduleConsumption(ownType)
                              : GetSource()->Impacts.ScheduleActivation(),
        GetTarget()->Impacts.ScheduleConsumption(_rainbow->GetSettings().TargetsDefaultImpactType) };
    impacts.front()->Cancelling.Add(this, &RainbowSpecialCombination::OnSourceCancelling);
    impacts.back()->Cancelling.Add(this, &RainbowSpecialCombination::OnTargetCancelling);
    return impacts;
}

void RainbowSpecialCombination::OnSourceCancelling()
{
    // Without a contact action the rainbow returns to its own hit at the end.
    _rainbow->SetContactAction({});
    // Ends the first wait in WaitForCompletion, which would otherwise go on while the rainbow
    // exists without completing.
    _areRaysDone = true;
}

void RainbowSpecialCombination::OnTargetCancelling()
{
    if (GetTarget())
        GetTarget()->GetObject().Get<SpecialChipComponent>()->SetAutoActivationEnabled(true);
}

/// Only damages a chip that survives the ray, or that something else has got by now.
void RainbowSpecialCombination::OnContact(Impact& impact)
{
    auto& cell = impact.GetCell();
    const auto present = cell.GetChip();
    // Worked out before the impact is cancelled, since that impact may be the very one that makes
    // WillBeConsumed true.
    const bool isReplaceable = present && present->Impacts.WillBeConsumed() && !present->Impacts.IsInProgress() &&
        present->GetStatus().CanBeImpacted(*_replacingImpactType);
    if (!isReplaceable) {
        impact.Perform();
        return;
    }
    impact.Cancel();
    const auto& templates = _provider.ChipPrefabs;
    // A single template draws no random number. With three, Next(0, 3) has to give 0, 1 or 2. The
    // list must hold at least one entry.
    const int chosen = templates.size() > 1 ? _random->Next(0, int(templates.size())) : 0;
    auto& chip = _generationSystem->InstantiateChip(*templates[size_t(chosen)], cell.GetTransform().GetPosition());
    _chips.emplace_back(chip);
    cell.Replacement.Replace(chip, _replacingImpactType);
}

Engine::Routine RainbowSpecialCombination::WaitForCompletion(Impacts)
{
    // The rainbow may be gone before it reports completion; its empty reference then ends the
    // wait.
    co_await Engine::Until([this] { return _areRaysDone || !_rainbow; });
    co_await Engine::Until([this] {
        // A made chip that no longer exists counts as settled, so it cannot block the others; one
        // that exists without a cell is still waited for.
        return std::ranges::all_of(
            _chips, [](const auto& chip) { return !chip || (chip->GetCell() && chip->GetCell()->IsStable()); });
    });
    ActivateChips();
}

void RainbowSpecialCombination::ActivateChips()
{
    // Taking the list out first means a repeated call finds nothing to set off. One activation may
    // affect chips further on, so each is checked just before its turn.
    for (const auto& chip : std::exchange(_chips, {}))
        if (chip && chip->GetCell() && !chip->Impacts.IsConsumed())
            chip->Impacts.ScheduleActivation()->Perform();
}

}

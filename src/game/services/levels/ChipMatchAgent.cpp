/*
 * Tallies the tags of chips during a level and raises the totals when it succeeds. Injection has
 * to come before Init, which subscribes through the injected systems. The handlers fill two
 * separate counts, which OnLevelSucceeded hands out and empties; Dispose drops what wasn't
 * reported.
 */
#include "game/services/levels/ChipMatchAgent.h"

#include "core/app/di/DependencyContainer.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/impact/ImpactSystem.h"
#include "match3/levels/completion/LevelCompletionSystem.h"
#include "match3/rules/generation/GenerationSystem.h"

#include <utility>

namespace Morvane::Game {

static void CountTags(ChipMatchAgent::Counts& counts, const Match3::ChipComponent& chip)
{
    // A chip counts once for each tag of its own: after one chip with tags A and B and one with
    // only A, A stands at 2 and B at 1.
    for (const auto& tag : chip.GetTags().GetOwnTags())
        ++counts[tag];
}

ChipMatchAgent::ChipMatchAgent(Match3::ChipGenerationHandlerOrder chipGenerationHandlerOrder,
    Match3::LevelSucceededEventReceivingOrder order, Engine::AssetRef<Match3::ChipTag> bonusTag)
    : _chipGenerationHandlerOrder(std::move(chipGenerationHandlerOrder))
    , _order(order)
    , _bonusTag(std::move(bonusTag))
{
}

void ChipMatchAgent::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_generationSystem, _impactSystem);
    container.Resolve<Match3::LevelCompletionSystem>()->AddLevelSucceededEventHandler(
        { this, &ChipMatchAgent::OnLevelSucceeded }, _order);
}

void ChipMatchAgent::Init()
{
    // OnChipGenerated dereferences the bonus tag, so it may only be subscribed when there is one.
    if (_bonusTag)
        _generationSystem->AddChipGeneratedEventHandler(
            { this, &ChipMatchAgent::OnChipGenerated }, _chipGenerationHandlerOrder);
    _impactSystem->ChipConsumed.Add(this, &ChipMatchAgent::OnChipConsumed);
}

void ChipMatchAgent::Dispose()
{
    _collectedChips = {};
    _createdBonusChips = {};
}

void ChipMatchAgent::OnChipGenerated(Match3::ChipComponent& chip)
{
    // The bonus tag only selects the chip; its other own tags are counted too.
    if (chip.GetTags().GetOwnTags().Has(*_bonusTag))
        CountTags(_createdBonusChips, chip);
}

void ChipMatchAgent::OnChipConsumed(Match3::ChipComponent& chip) { CountTags(_collectedChips, chip); }

void ChipMatchAgent::OnLevelSucceeded()
{
    // The exchange empties the member before the handlers run, so no count is reported twice.
    ChipsMatched.Raise(std::exchange(_collectedChips, {}));
    BonusChipsCreated.Raise(std::exchange(_createdBonusChips, {}));
}

}

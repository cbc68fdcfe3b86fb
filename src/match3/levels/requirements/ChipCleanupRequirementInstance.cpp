/*
 * Raises the counter as matching chips are generated and remembers their identities, by which
 * IsCounted later knows them. Progress is measured against those that came before the level
 * started.
 */
#include "match3/levels/requirements/ChipCleanupRequirementInstance.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/start/LevelStartNotifier.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipCleanupRequirementInstance);

void ChipCleanupRequirementInstance::InjectDependencies(Core::DependencyContainer& container)
{
    ChipGoalInstance::InjectDependencies(container);
    container.Resolve(_levelStartNotifier);
}

void ChipCleanupRequirementInstance::OnChipGenerated(ChipComponent& chip, GenerationSource)
{
    // A counter of 0 also reads as reached before the first chip has come. The set tells the two
    // apart; without it that first chip would be turned away.
    const bool isOver = IsReached() && !_chips.empty();
    if (isOver || !IsRequirementChip(chip))
        return;
    _chips.insert(chip.GetIdentity());
    if (!_levelStartNotifier->IsLevelStarted())
        ++_requiredChipsOnStart;
    SetCounter(GetCounter() + 1);
}

bool ChipCleanupRequirementInstance::IsCounted(const ChipComponent& chip) const
{
    return _chips.contains(chip.GetIdentity());
}

float ChipCleanupRequirementInstance::GetNormalizedProgress() const
{
    // With 20 chips at the start and 5 still expected, this gives 0.75.
    if (_requiredChipsOnStart > 0)
        return float(_requiredChipsOnStart - GetExpectedCounter()) / float(_requiredChipsOnStart);
    // Without such chips the division would be by zero, so the goal passes as fully done.
    Engine::Log::Error("There are no required chips to cleanup at level start");
    return 1;
}

}

/*
 * Counts successful moves down and, at zero with no lock held, puts a new chip over one near a
 * spreader. MoveSucceeding has to come before MoveSucceed in a move: the first clears the locks
 * and counts, the second grows. Growth itself doesn't restart the count, a change in the list of
 * spreaders does. So a zero that led to no growth stays, and the next move tries again.
 */
#include "match3/mechanics/ways/SpreadingSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/util/ICustomRandom.h"
#include "core/util/RandomUtils.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/mechanics/ways/Spreader.h"
#include "match3/rules/generation/GenerationSystem.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(SpreadingSystem);

void SpreadingSystem::Describe(Engine::TypeBuilder<SpreadingSystem>& type)
{
    type.Field("_spreadComponent", &SpreadingSystem::_spreadComponent)
        .Field("_targetTags", &SpreadingSystem::_targetTags)
        .Field("_prioritizedTargetTags", &SpreadingSystem::_prioritizedTargetTags)
        .Field("_spreadingRadius", &SpreadingSystem::_spreadingRadius);
}

void SpreadingSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_grid, _generationSystem, _movesSystem);
    _random = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
}

void SpreadingSystem::Init()
{
    _movesSystem->MoveSucceeding.Add(this, &SpreadingSystem::OnMoveSucceeding);
    _movesSystem->MoveSucceed.Add(this, &SpreadingSystem::OnMoveSucceed);
}

void SpreadingSystem::Register(Spreader& spreader)
{
    // Registering twice must not restart a count that stands at zero.
    if (std::ranges::find(_spreaders, Engine::Ref(spreader)) != _spreaders.end())
        return;
    _spreaders.emplace_back(spreader);
    UpdateCountdown();
}

void SpreadingSystem::Unregister(const Spreader& spreader)
{
    if (std::erase_if(_spreaders, [&spreader](const auto& each) { return each == &spreader; }) > 0)
        UpdateCountdown();
}

void SpreadingSystem::UpdateCountdown()
{
    // Zero means that the count has run out, so a new one starts from the smallest number among
    // the spreaders: 2 and 3 give 2. A count still running can only get shorter: at 1, a newcomer
    // with 3 leaves it at 1.
    if (_movesLeft == 0)
        _movesLeft = NoCountdown;
    for (const auto& spreader : _spreaders)
        _movesLeft = std::min(_movesLeft, spreader->GetMovesToStartSpreading());
}

void SpreadingSystem::OnMoveSucceeding()
{
    // Locks taken before this point don't hold back this move's growth.
    _locks = 0;
    if (_movesLeft > 0)
        --_movesLeft;
}

void SpreadingSystem::OnMoveSucceed()
{
    if (!IsSpreadingAllowed())
        return;
    const auto target = SelectTarget();
    if (!target.Cell)
        return;
    const auto covered = target.Cell->GetChip();
    auto& chip = _generationSystem->InstantiateChip(*_spreadComponent, {});
    // The new chip's presenter must know of the growth before the covered chip is attached.
    Spreading.Raise(chip, target.Source->GetChip(), *covered);
    target.Cell->SetChip(chip);
    target.Cell->InsertChip(*covered, GenerationSource::Instantiation);
}

/// A chip that is about to be hit may belong to a match, which would come to nothing.
bool SpreadingSystem::CanBeCovered(const CellComponent& cell) const
{
    const auto chip = cell.GetChip();
    return chip && !chip->Impacts.IsConsumed() && cell.Impacts.GetScheduled().empty() &&
        chip->GetTags().FindFirstOf(_targetTags);
}

SpreadingSystem::Target SpreadingSystem::SelectTarget() const
{
    std::vector<Target> targets;
    for (const auto& spreader : _spreaders) {
        if (spreader->GetChip().Impacts.WillBeConsumed())
            continue;
        _grid->ProcessCellsInRadius(spreader->GetChip().GetCell()->GetGridPosition(), _spreadingRadius,
            GridArea::CurrentZone, [&](CellComponent& cell, float) {
                if (CanBeCovered(cell) && spreader->IsValidTarget(cell))
                    targets.push_back({ cell, spreader });
            });
    }
    if (targets.empty())
        return {};
    // A cell near two spreaders is listed twice and so is twice as likely to come first. After the
    // shuffle, the first preferred target is a random one of the preferred; if there is none, the
    // front is a random one of all.
    Core::RandomUtils::RandomShuffle(targets, _random);
    const auto preferred = std::ranges::find_if(targets, [this](const Target& target) {
        return bool(target.Cell->GetChip()->GetTags().FindFirstOf(_prioritizedTargetTags, NestedChips::Visible));
    });
    return preferred == targets.end() ? targets.front() : *preferred;
}

}

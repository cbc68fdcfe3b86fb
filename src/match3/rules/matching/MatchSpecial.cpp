/*
 * Consumes a match and leaves a special chip behind. Consume looks for a cell that is about to
 * lose its only chip, first at the pivot and then among the other positions in random order. If
 * there is one, the new chip waits there until the old one has taken its impact; if there is none,
 * it goes into the stack with the least health left. Either way Show hands the chips of the match
 * to a controller for the presentation, so this has to run before the impacts are performed.
 */
#include "match3/rules/matching/MatchSpecial.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/general/Token.h"
#include "core/util/ICustomRandom.h"
#include "engine/Transform.h"
#include "match3/board/GridSystem.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipContainerComponent.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "match3/rules/matching/MatchCreationAssetSpecialChip.h"
#include "match3/rules/matching/MatchSpecialImpactController.h"
#include "match3/rules/matching/MatchSpecialReplacingChipImpactController.h"
#include "match3/rules/matching/MatchSystem.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

MatchSpecial::MatchSpecial(
    MatchSystem& system, const FoundMatch& found, MatchOrigin origin, const MatchCreationAssetSpecialChip& settings)
    : Match(system.GetGrid(), found, origin)
    , _system(system)
    , _settings(settings)
{
}

void MatchSpecial::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_generationSystem);
    _random = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
    _replaceImpactType = container.Resolve<ImpactType>(Match3Ids::ChipReplace);
}

void MatchSpecial::Consume()
{
    auto cell = _system.GetGrid().GetCell(GetPivot());
    if (!CanTakeSpecialChip(cell))
        cell = FindAnotherCell();
    // The pivot follows the chosen cell, even if no special chip is created afterwards.
    if (cell)
        SetPivot(cell->GetGridPosition());
    if (_settings.SpecialChip && IsIntact()) {
        if (cell)
            CreateSpecialChip(cell);
        else
            CreateOnSurvivingChip();
    }
    // Called even when no special chip came of the match.
    _system.CallHaptic(_system.GetSpecialMatchHapticType());
}

// The top chip being the cell's own chip means that there is no stack, and the impact to come must
// finish that chip off.
bool MatchSpecial::CanTakeSpecialChip(const Cell& cell)
{
    return cell && !cell->IsEmpty() && cell->GetTopChip() == cell->GetChip() &&
        cell->GetChip()->Impacts.WillBeConsumed();
}

MatchSpecial::Cell MatchSpecial::FindAnotherCell()
{
    std::vector<std::pair<int, Engine::Vector2Int>> positions;
    // One number is drawn for each position, fit or not, so the count of draws depends on the size
    // of the match alone and not on the state of its cells.
    for (const auto position : GetPositions())
        positions.emplace_back(_random->Next(), position);
    // Equal numbers keep the order of the positions: A, B and C with 7, 2 and 7 are tried as B, A,
    // C.
    std::ranges::stable_sort(positions, {}, &std::pair<int, Engine::Vector2Int>::first);
    for (const auto& [number, position] : positions)
        if (const auto cell = _system.GetGrid().GetCell(position); position != GetPivot() && CanTakeSpecialChip(cell))
            return cell;
    return nullptr;
}

// An empty cell, or one whose chip is not among those found, makes the match give up its special
// chip.
bool MatchSpecial::IsIntact() const
{
    return std::ranges::all_of(GetPositions(), [this](auto position) {
        const auto chip = _system.GetGrid().GetCell(position)->GetChip();
        return chip && std::ranges::find(GetChips(), chip) != GetChips().end();
    });
}

void MatchSpecial::CreateSpecialChip(const Cell& cell)
{
    const auto chip = cell->GetChip();
    auto& specialChip = _generationSystem->InstantiateChip(*_settings.SpecialChip, cell->GetTransform().GetPosition());
    // No cell is passed, as no hidden chip has to make way here.
    Show(specialChip, nullptr);
    PlaceAfterImpact(chip, cell, specialChip);
}

void MatchSpecial::Show(ChipComponent& specialChip, const Cell& cellOfReplacedChip)
{
    // Must be owned by a shared pointer, because the controller asks for itself when its flights
    // begin.
    _show = std::make_shared<MatchSpecialImpactController>(
        _system, specialChip, cellOfReplacedChip, _settings, _replaceImpactType);
    _show->Begin(*this);
}

namespace {

    void PlaceSpecialChip(const Engine::Ref<ChipComponent>& chip, CellComponent& cell, ChipComponent& specialChip)
    {
        // A chip that outlives the impact stays in the cell, and the special one is inserted
        // instead of taking its place.
        if (!chip || chip->Impacts.IsTotallyConsumed())
            cell.SetChip(specialChip);
        else
            cell.InsertChip(specialChip, GenerationSource::Instantiation);
    }

}

void MatchSpecial::PlaceAfterImpact(const Chip& chip, const Cell& cell, ChipComponent& specialChip)
{
    // Nothing else may fall into the cell meanwhile.
    auto waiting = std::make_shared<Core::Token>(cell->Processes.Lock(cell->GetImpactProcessType()));
    chip->Impacts.Impacted.Add(
        { specialChip, [chip, cell, &specialChip, waiting](ChipComponent&, const ImpactTypeRef&) {
             // The token is taken out at the first impact, so a later one finds it empty and
             // places nothing. Held in this variable, it keeps the cell locked until the chip is
             // in place.
             if (const auto held = std::exchange(*waiting, {}); cell && held)
                 PlaceSpecialChip(chip, *cell, specialChip);
         } });
}

// Where every cell keeps a chip

MatchSpecial::Chip MatchSpecial::FindWeakestChip() const
{
    Chip weakest;
    int least = 0;
    for (const auto position : GetPositions()) {
        auto chip = _system.GetGrid().GetCell(position)->GetChip();
        if (!chip)
            continue;
        int health = chip->Impacts.GetHealth();
        // Goes down as far as the chips show and adds up their health. An outer chip of 3 with a
        // visible child of 1 counts as 4, and so loses to a single chip of 2 elsewhere.
        while (chip->GetChild() && chip->IsChildVisible()) {
            chip = chip->GetChild();
            health += chip->Impacts.GetHealth();
        }
        // The strict comparison lets the earlier position win a tie.
        if (!weakest || health < least) {
            weakest = chip;
            least = health;
        }
    }
    return weakest;
}

/// Takes the place of the chip hidden in the stack, if there is one.
void MatchSpecial::CreateOnSurvivingChip()
{
    // Without a chip left on any position there is nothing to build on, and no special chip is
    // created.
    const auto weakest = FindWeakestChip();
    const auto cell = weakest ? weakest->GetCell() : nullptr;
    const auto outer = cell ? cell->GetChip() : nullptr;
    if (!outer)
        return;
    SetPivot(cell->GetGridPosition());
    auto& specialChip = _generationSystem->InstantiateChip(*_settings.SpecialChip, cell->GetTransform().GetPosition());

    // Read before anything is consumed. The chip is placed at once only if the weakest one sits in
    // a container and shows no child.
    const bool isPlacedLater = !weakest->GetContainer() || weakest->IsChildVisible();
    // The hidden child goes first; without one it is the cell's top chip.
    const auto replaced = weakest->GetChild() ? weakest->GetChild() : cell->GetTopChip();
    if (replaced) {
        // The controller has to be in place before the consumption starts, as it is what delays
        // the end of it.
        replaced->Impacts.AddOwnController(
            std::make_shared<MatchSpecialReplacingChipImpactController>(_settings, _system));
        replaced->Impacts.AddType(_replaceImpactType);
        replaced->Impacts.ConsumeSeparately(_replaceImpactType);
    }
    Show(specialChip, replaced ? cell : nullptr);
    if (isPlacedLater)
        PlaceAfterImpact(outer, cell, specialChip);
    else
        PlaceSpecialChip(outer, *cell, specialChip);
}

}

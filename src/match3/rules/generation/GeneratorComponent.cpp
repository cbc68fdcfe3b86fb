/*
 * Keeps one cell supplied: when the cell's chip changes or the cell settles, an empty and stable
 * cell gets a chip from the generation system. The last colour and a counter are carried from chip
 * to chip to hold back runs of one colour. A new chip's view starts outside the cell, against its
 * gravity, and an optional mask stays on until the entering chips have moved.
 */
#include "match3/rules/generation/GeneratorComponent.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagContainer.h"
#include "match3/board/chip/ChipTagSynchronizer.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/rules/generation/ChipGenerationRuleBase.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "match3/rules/generation/IRewardSequence.h"
#include "match3/rules/matching/MatchSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GeneratorComponent);

namespace {

    /// How far behind its cell a new chip appears.
    constexpr float EntryOffset = 1.72f;

}

void GeneratorComponent::Describe(Engine::TypeBuilder<GeneratorComponent>& type)
{
    type.Field("_generatedChipPresenterStateTrigger", &GeneratorComponent::_generatedChipPresenterStateTrigger)
        .Field("_maskTransparent", &GeneratorComponent::_maskTransparent)
        .Field("_sameChipsInRowLimit", &GeneratorComponent::_sameChipsInRowLimit);
}

void GeneratorComponent::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_generationSystem, _gridSystem, _matchSystem, _chipTagContainer);
    _rewardSequence = container.ResolveOptional<IRewardSequence>();
}

void GeneratorComponent::Init()
{
    if (_rewardSequence)
        _rewardSequence->Performing.Add(this, &GeneratorComponent::OnRewardsBegin);
}

void GeneratorComponent::OnEnabled()
{
    const auto cell = GetCell();
    // A cell may become empty and stable in either order, so both events lead to the same check.
    cell->ChipChanged.Add(WhileEnabled(this), &GeneratorComponent::TryGenerateChip);
    cell->Stabilized.Add(WhileEnabled(this), &GeneratorComponent::TryGenerateChip);
    _generationSystem->AddFieldGeneratedHandler({ WhileEnabled(this), &GeneratorComponent::OnFieldGenerated });
    SetMaskActive(false);
}

// The level's layout

void GeneratorComponent::Sync(Core::State& state)
{
    ChipTagSynchronizer tags(_chipTagContainer);
    state.Sync("cellGridPosition", _containingCellGridPosition);
    state.Sync("excludedChipTagSet", _excludedTags, tags);
    state.Sync("specialRules", _specialRules);
}

void GeneratorComponent::OnBuildingLevelSynchronized()
{
    // An object cannot be its own parent, so a generator on the cell's own object stays as it is.
    if (const auto cell = GetCell(); cell && &cell->GetObject() != &GetObject()) {
        GetObject().SetParent(&cell->GetObject());
        GetTransform().SetLocalPosition({});
    }
}

/// The one around it, or the one at the place that the layout gives.
Engine::Ref<CellComponent> GeneratorComponent::GetCell() const
{
    // The cell is kept once found, so a generator outside a cell needs its position read by Sync
    // before the first call. A failed lookup is repeated next time.
    if (!_cell)
        _cell = GetObject().GetInParents<CellComponent>();
    if (!_cell)
        _cell = _gridSystem->GetCell(_containingCellGridPosition);
    return _cell;
}

void GeneratorComponent::FindSpecialChips(std::vector<Engine::Ref<ChipComponent>>& chips) const
{
    for (const int index : GetSpecialRules())
        if (const auto rule = _generationSystem->GetSpecialRule(index))
            rule->FindSpecialChips(chips);
}

// Refilling

void GeneratorComponent::TryGenerateChip()
{
    const auto cell = GetCell();
    if (!GetObject().IsActive() || !cell->IsEmpty() || !cell->IsStable())
        return;
    const auto chip = GenerateChip();
    if (!chip)
        return;
    // Must follow GenerateChip, which decides by the row as it was before this chip.
    CountRow(*chip);
    Show(*chip);
    ChipGenerated.Raise(*cell);
}

/// A repeated colour is better than no chip.
Engine::Ref<ChipComponent> GeneratorComponent::GenerateChip()
{
    const ForbiddenChipTags excluded(_excludedTags.begin(), _excludedTags.end());
    ForbiddenChipTags notAllowed;
    if (IsRowFull() && _lastColor)
        notAllowed.push_back(_lastColor);
    if (_appliesExcludedTags)
        notAllowed.insert(notAllowed.end(), excluded.begin(), excluded.end());
    // Uses _cell directly, as Show does, and relies on TryGenerateChip having called GetCell
    // first.
    const auto generate = [this](const ForbiddenChipTags& tags) {
        return _generationSystem->TryGenerateChip(*_cell, GenerationStage::Generators, GetSpecialRules(), tags);
    };
    const auto chip = generate(notAllowed);
    // The second try carries no ban for a full row, so rules that can offer only the last colour
    // still refill the cell.
    return chip ? chip : generate(excluded);
}

void GeneratorComponent::OnFieldGenerated()
{
    // A chip from the start fill counts as the first of the row; with an empty cell the row stays
    // untouched.
    if (const auto chip = GetCell()->GetChip()) {
        _lastColor = _matchSystem->FindColorChipTag(chip);
        _chipsInRow = 1;
    }
}

void GeneratorComponent::CountRow(ChipComponent& chip)
{
    // A full row is closed before the new chip is counted, so that chip begins the next one with
    // 1.
    if (IsRowFull())
        _chipsInRow = 0;
    _lastColor = _matchSystem->FindColorChipTag(chip);
    ++_chipsInRow;
}

void GeneratorComponent::Show(ChipComponent& chip)
{
    if (const auto view = chip.GetPresenter()) {
        auto& transform = view->GetViewObject().GetTransform();
        // Only the view is shifted; the chip keeps its cell. With a gravity offset of (0, -1),
        // behind is (0, 1) and the view starts 1.72 higher.
        const Engine::Vector2 behind(-GetOffset(_cell->GetGravity()));
        transform.SetPosition(transform.GetPosition() + Engine::Vector3(behind * EntryOffset));
    }
    for (Engine::Ref each = chip; each; each = each->GetChild())
        if (const auto view = each->GetPresenter())
            view->SetTrigger(_generatedChipPresenterStateTrigger);
    if (!_maskTransparent)
        return;
    SetMaskActive(true);
    chip.Movement.Moved.Add(this, &GeneratorComponent::OnChipMoved);
    _enteringChips.emplace_back(chip);
}

void GeneratorComponent::OnChipMoved(ChipComponent& chip)
{
    // One move is enough to count as entered, so the handler removes itself. With two chips
    // entering, the first move leaves one in the list and the mask on; the second empties the list
    // and turns it off.
    chip.Movement.Moved.Remove(this, &GeneratorComponent::OnChipMoved);
    std::erase(_enteringChips, Engine::Ref(chip));
    if (_enteringChips.empty())
        SetMaskActive(false);
}

void GeneratorComponent::SetMaskActive(bool isActive) const
{
    if (_maskTransparent)
        _maskTransparent->SetActive(isActive);
}

}

/*
 * Creates chips by asking ordered rules for a template, instantiating it, putting it in a cell and
 * telling the handlers. When enabled on a loaded level it fills the board in rounds: a round fills
 * the cells in random order without matches, then needs a successful shuffle, and is torn down if
 * either fails. The chips of a round are announced only after it succeeds, so handlers do not hear
 * of discarded ones. Later, TryGenerateChip serves one cell at a time, and a countdown that starts
 * with the level's success switches the main rules to fewer matches.
 */
#include "match3/rules/generation/GenerationSystem.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/state/State.h"
#include "core/util/RandomUtils.h"
#include "engine/Log.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/GridSystem.h"
#include "match3/board/GridZoneSystem.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipComponentSettings.h"
#include "match3/board/chip/ChipContainerComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/levels/ILevelBuilder.h"
#include "match3/levels/LevelBuilderOriginsFactory.h"
#include "match3/rules/generation/BonusGeneratorComponent.h"
#include "match3/rules/generation/ChipGenerationRuleBase.h"
#include "match3/rules/matching/MatchSystem.h"
#include "match3/rules/shuffle/ShuffleSystem.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(GenerationSystem);

namespace {

    // Stages are added up in one number: a rule with 3 takes part in the start fill (1) and the
    // generators (2), but 3 & 8 is 0, so it is not asked for a container's content.
    bool Contains(int flags, GenerationStage stage) { return flags & int(stage); }

}

/// One entry of a rule list.
class GenerationSystem::GenerationRule final : public Core::ISynchronizable {
public:
    explicit GenerationRule(GenerationSystem& system)
        : _system(system)
    {
    }

    void Sync(Core::State& state) override
    {
        LevelObjectFactory<ChipGenerationRuleBase> factory(
            *_system._origins, *_system._instantiator, _system.GetObject());
        state.Sync("Stage", Stages);
        state.Sync("ChipRule", ChipRule, factory);
        // The name comes after the rule because it belongs to the rule's object: writing stores
        // the current name, reading replaces it. An entry without a rule still has the field, but
        // empty.
        std::string name = ChipRule ? ChipRule->GetObject().GetName() : "";
        state.Sync("Name", name);
        if (ChipRule)
            ChipRule->GetObject().SetName(name);
    }

    int Stages = 0;
    Engine::Ref<ChipGenerationRuleBase> ChipRule;

private:
    GenerationSystem& _system;
};

void GenerationSystem::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(
        _gridSystem, _gridZoneSystem, _instantiator, _shuffleSystem, _matchSystem, _levelBuilder, _origins);
    _random = container.Resolve<Core::ICustomRandom>(Match3Ids::Random);
}

void GenerationSystem::Init()
{
    _levelBuilder->RegisterBuildStage(*this);
    _isMatchesReducingNeeded = false;
}

void GenerationSystem::Dispose()
{
    if (_levelBuilder)
        _levelBuilder->UnregisterBuildStage(*this);
    _generationRules.clear();
    _specialGenerationRules.clear();
    _isFieldGenerated = false;
    _announcedChips.clear();
}

void GenerationSystem::Sync(Core::State& state)
{
    const auto create = [this] { return std::make_shared<GenerationRule>(*this); };
    state.BeginDictionary("GenerationSystem");
    state.Sync("iterationsCount", _generationIterationsCount);
    state.Sync("triesCount", _chipGenerationTriesNumber);
    state.Sync("chipsBeforeReducing", _chipsCountBeforeMatchesReducing);
    state.Sync("rules", _generationRules, create);
    state.Sync("specialRules", _specialGenerationRules, create);
    state.EndDictionary();
}

void GenerationSystem::OnLevelBuilt()
{
    if (_generationRules.empty())
        Engine::Log::Warning("Generation system has no generation rules!", this);
    // A missing rule is only reported; the level goes on, and CreateByRule passes over the entry.
    for (size_t i = 0; i < _generationRules.size(); ++i)
        if (!_generationRules[i]->ChipRule)
            Engine::Log::Error("Missing assigned generation rule in Element " + std::to_string(i), this);
}

void GenerationSystem::AddChipGeneratedEventHandler(
    const ChipGeneratedHandler& handler, const ChipGenerationHandlerOrder& order)
{
    _chipGenerated.Add(handler, order.Value);
}

void GenerationSystem::AddFieldGeneratedHandler(const Engine::Handler<>& handler)
{
    // OnFieldFilled has taken the waiting handlers out of the event by then, so a late one is
    // called directly and not stored.
    if (_isFieldGenerated)
        handler();
    else
        _fieldGenerated.Add(handler);
}

void GenerationSystem::RegisterBonusGenerator(BonusGeneratorComponent& generator)
{
    _bonusGenerators.emplace_back(generator);
}

void GenerationSystem::UnregisterBonusGenerator(BonusGeneratorComponent& generator)
{
    std::erase(_bonusGenerators, Engine::Ref(generator));
}

Engine::Ref<ChipGenerationRuleBase> GenerationSystem::GetSpecialRule(int index) const
{
    return index >= 0 && index < int(_specialGenerationRules.size()) ? _specialGenerationRules[size_t(index)]->ChipRule
                                                                     : nullptr;
}

// The start of the level

void GenerationSystem::OnEnabled()
{
    if (!_levelBuilder->IsLevelLoaded())
        return;
    try {
        // FillField reports failure by throwing. The catch turns that into a log entry and an
        // event and skips OnFieldFilled, so the board does not count as generated and the waiting
        // handlers are not called.
        FillField();
    } catch (...) {
        Engine::Log::CurrentException(this);
        FieldGenerationFailed.Raise();
        return;
    }
    OnFieldFilled();
}

void GenerationSystem::FillField()
{
    if (_gridSystem->GetCells().empty())
        throw Engine::InvalidOperationError("The board has no cells.");
    // The rounds below destroy only chips they placed themselves, so a match among the layout's
    // own chips is refused here, before any round begins.
    CheckPredefinedMatches();
    for (const auto* rules : { &_generationRules, &_specialGenerationRules })
        for (const auto& rule : *rules)
            if (rule->ChipRule)
                rule->ChipRule->OnLevelBuilt();
    bool areFilled = true;
    for (int i = 0; i < _generationIterationsCount; ++i) {
        std::vector<Chip> chips;
        areFilled = FillCells(chips);
        // A full board is not enough: if the silent shuffle fails, the chips of this round are
        // destroyed and the next round starts afresh. The result of the last round stays in
        // areFilled and picks the error message below.
        if (areFilled && _shuffleSystem->TryShuffle(ShuffleMode::Silent))
            return;
        for (const auto& chip : chips)
            if (chip)
                chip->DestroyChip(ChipRemoval::Silent);
    }
    if (!areFilled)
        throw Engine::InvalidOperationError("Couldn't generate chip for " + std::to_string(_chipGenerationTriesNumber) +
            " tries without providing a match. Check generation rules or smth.");
    throw Engine::InvalidOperationError("Couldn't generate field for " + std::to_string(_generationIterationsCount) +
        " iterations. It is highly probable that the field is predefined as not valid.");
}

void GenerationSystem::CheckPredefinedMatches() const
{
    for (const auto& cell : _gridSystem->GetCells(GridArea::CurrentZone))
        if (const auto position = cell->GetGridPosition(); _matchSystem->HasMatch(position, GridArea::Whole))
            throw Engine::InvalidOperationError("There are predefined matches on the level in the cell '" +
                cell->GetObject().GetName() + "' at [" + std::to_string(position.X) + ", " +
                std::to_string(position.Y) + "].");
}

/// False when the chips that came first leave a cell where every other would match.
bool GenerationSystem::FillCells(std::vector<Chip>& chips)
{
    auto cells = _gridSystem->GetCells();
    Core::RandomUtils::RandomShuffle(cells, _random);
    // The search stops at the first cell that cannot be filled, so the list may then hold only
    // part of a board, which the caller has to destroy. Cells closed to generation or unable to
    // take a chip count as done.
    return std::ranges::all_of(cells, [&](const auto& cell) {
        return !cell->IsChipGenerationEnabled() || !cell->CanInsertChip() || FillCell(*cell, chips);
    });
}

bool GenerationSystem::FillCell(CellComponent& cell, std::vector<Chip>& chips)
{
    ForbiddenChipTags notAllowed;
    // The match check looks at the board, so the chip must sit in the cell first and be destroyed
    // again if it matches. The bans add up over the tries.
    for (int i = 0; i < _chipGenerationTriesNumber; ++i) {
        const auto chip = CreateChip(cell, GenerationStage::FieldInitialization, {}, notAllowed);
        if (!chip)
            continue;
        if (!cell.InsertChip(*chip, GenerationSource::FieldInitialization)) {
            chip->DestroyChip(ChipRemoval::Silent);
            return true; // the cell stays as it is
        }
        if (!_matchSystem->LooksLikeMatch(cell.GetGridPosition(), GridArea::Whole)) {
            chips.push_back(chip);
            return true;
        }
        // Only tags that the chip has beyond its settings are banned: with own tags A and B and
        // settings that hold B, the next try asks for a chip without A.
        for (const auto& tag : chip->GetTags().GetOwnTags())
            if (!chip->GetSettings().GetChipTagSet().Has(*tag))
                notAllowed.push_back(tag);
        chip->DestroyChip(ChipRemoval::Silent);
    }
    return false;
}

void GenerationSystem::OnFieldFilled()
{
    // Chips that InstantiateChip announced earlier are still in _announcedChips and are passed
    // over here, so the list may be cleared only after this loop.
    for (const auto& cell : _gridSystem->GetCells())
        if (const auto chip = cell->GetChip())
            Announce(*chip, GenerationSource::FieldInitialization);
    // Set before the event is raised, so that a handler which adds another one has it called at
    // once instead of leaving it in an event that was just emptied.
    _isFieldGenerated = true;
    _announcedChips.clear();
    _gridZoneSystem->VisitLaterZones([this] { _shuffleSystem->TryShuffle(ShuffleMode::Silent); });
    const auto fieldGenerated = std::exchange(_fieldGenerated, {});
    fieldGenerated.Raise();
}

// During the level

GenerationSystem::Chip GenerationSystem::TryGenerateChip(
    CellComponent& cell, GenerationStage stage, SpecialRules specialRules, const ForbiddenChipTags& notAllowed)
{
    if (!IsEnabled())
        return nullptr;
    auto chip = CreateChip(cell, stage, specialRules, notAllowed);
    if (chip && cell.InsertChip(*chip, GenerationSource::Generators)) {
        Announce(*chip,
            stage == GenerationStage::FieldInitialization ? GenerationSource::FieldInitialization
                                                          : GenerationSource::Generators);
        // The container is announced first because Announce also walks the children: content
        // already in place could be announced there and again by GenerateContent.
        if (chip->GetContainer())
            GenerateContent(cell, notAllowed);
    } else if (chip) {
        chip->DestroyChip(ChipRemoval::Silent);
        chip = nullptr;
    }
    // Reached without a chip too, so the countdown measures calls on the enabled system.
    CountDownToReducedMatches();
    return chip;
}

void GenerationSystem::GenerateContent(CellComponent& cell, const ForbiddenChipTags& notAllowed)
{
    // The whole special list is tried in its own order, not by the caller's indexes. The first
    // content made ends the search, even if the cell refuses it.
    for (const auto& rule : _specialGenerationRules) {
        const auto content = CreateByRule(*rule, cell, GenerationStage::ContainerContent, notAllowed);
        if (!content)
            continue;
        if (cell.InsertChip(*content, GenerationSource::Generators))
            Announce(*content, GenerationSource::Generators);
        else
            content->DestroyChip(ChipRemoval::Silent);
        return;
    }
}

void GenerationSystem::CountDownToReducedMatches()
{
    // The counter stands still until the level is won. From 20 it reaches 0 on the twentieth call
    // after that and switches the rules once; later calls stop at the check for less than 1, as
    // does a layout that starts with 0.
    if (!_isMatchesReducingNeeded || _chipsCountBeforeMatchesReducing < 1 || --_chipsCountBeforeMatchesReducing > 0)
        return;
    for (const auto& rule : _generationRules)
        if (rule->ChipRule)
            rule->ChipRule->EnableReducedMatchesMode();
}

ChipComponent& GenerationSystem::InstantiateChip(const ChipComponent& chipTemplate, Engine::Vector3 position)
{
    // Announced before the caller has placed it. Until the board is full it is also remembered, so
    // that OnFieldFilled does not announce it again.
    auto& chip = *_instantiator->Instantiate(chipTemplate.GetObject(), position).Get<ChipComponent>();
    Announce(chip, GenerationSource::Instantiation);
    return chip;
}

GenerationSystem::Chip GenerationSystem::CreateChip(
    CellComponent& cell, GenerationStage stage, SpecialRules specialRules, const ForbiddenChipTags& notAllowed)
{
    // The caller's special rules take precedence, in the order given, over the general ones.
    // GetSpecialRule also guards the index that the next line uses directly.
    for (const int index : specialRules)
        if (GetSpecialRule(index))
            if (const auto chip = CreateByRule(*_specialGenerationRules[size_t(index)], cell, stage, notAllowed))
                return chip;
    for (const auto& rule : _generationRules)
        if (const auto chip = CreateByRule(*rule, cell, stage, notAllowed))
            return chip;
    return nullptr;
}

GenerationSystem::Chip GenerationSystem::CreateByRule(
    const GenerationRule& rule, CellComponent& cell, GenerationStage stage, const ForbiddenChipTags& notAllowed)
{
    if (!Contains(rule.Stages, stage) || !rule.ChipRule)
        return nullptr;
    // The rule gives only a template. The chip made from it stands at the cell's position but is
    // not in the cell yet; the caller must insert it, or destroy it if the cell refuses.
    const auto chipTemplate = rule.ChipRule->ApplyRule(cell, notAllowed);
    return chipTemplate ? _instantiator->Instantiate(chipTemplate, cell.GetTransform().GetPosition()) : nullptr;
}

void GenerationSystem::Announce(ChipComponent& chip, GenerationSource source)
{
    // Passing over a known chip still leads on to its child, so a child added after its parent was
    // announced is not lost.
    for (Chip each = chip; each; each = each->GetChild()) {
        const bool isKnown = std::ranges::find(_announcedChips, each) != _announcedChips.end();
        if (isKnown && source == GenerationSource::FieldInitialization)
            continue;
        if (!_isFieldGenerated)
            _announcedChips.push_back(each);
        _chipGenerated.Invoke(*each, source);
    }
}

}

#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/OrderedEvent.h"
#include "engine/Asset.h"
#include "engine/Event.h"
#include "engine/Vector.h"
#include "match3/levels/ILevelBuildStage.h"
#include "match3/rules/GenerationSource.h"
#include "match3/rules/generation/GenerationStage.h"

#include <memory>
#include <span>
#include <string>
#include <vector>

namespace Morvane::Core {
class ICustomRandom;
class Instantiator;
}

namespace Morvane::Match3 {

class BonusGeneratorComponent;
class CellComponent;
class ChipComponent;
class ChipGenerationRuleBase;
class GridSystem;
class GridZoneSystem;
class ILevelBuilder;
class LevelBuilderOriginsFactory;
class MatchSystem;
class ShuffleSystem;
struct ChipGenerationHandlerOrder;

/// The only place where the board gets new chips. It fills the board at the start, so that nothing matches yet and a
/// move is possible, and answers the generators afterwards.
class GenerationSystem final : public Core::BaseBehaviour,
                               public ILevelBuildStage,
                               public Core::IInjectable,
                               public Core::IInitable,
                               public Core::IDisposable {
public:
    using Chip = Engine::Ref<ChipComponent>;
    using ChipGeneratedHandler = Engine::Handler<ChipComponent&, GenerationSource>;
    /// Places in the level's list of special rules; one that the list does not have gives no chip.
    using SpecialRules = std::span<const int>;

    /// A new chip in the cell; none when no rule has one or the cell does not take it.
    Chip TryGenerateChip(
        CellComponent& cell, GenerationStage stage, SpecialRules specialRules, const ForbiddenChipTags& notAllowed);
    /// A chip for others to place, for instance a special one.
    ChipComponent& InstantiateChip(const ChipComponent& chipTemplate, Engine::Vector3 position);
    /// None for a place that the list does not have.
    Engine::Ref<ChipGenerationRuleBase> GetSpecialRule(int index) const;

    /// Each chip is announced once.
    void AddChipGeneratedEventHandler(const ChipGeneratedHandler& handler, const ChipGenerationHandlerOrder& order);
    /// Called at once when the board is full already.
    void AddFieldGeneratedHandler(const Engine::Handler<>& handler);
    /// The level cannot be played: its board could not be filled. The log says why.
    Engine::Event<> FieldGenerationFailed;

    /// Some refills later the rules begin to avoid matches.
    void OnLevelSucceeded() { _isMatchesReducingNeeded = true; }

    void RegisterBonusGenerator(BonusGeneratorComponent& generator);
    void UnregisterBonusGenerator(BonusGeneratorComponent& generator);
    const std::vector<Engine::Ref<BonusGeneratorComponent>>& GetBonusGenerators() const { return _bonusGenerators; }

    LevelBuilderStageOrder GetStageOrder() const override { return LevelBuilderStageOrder::GenerationSystem; }
    void Sync(Core::State& state) override;
    void OnLevelBuilt() override;

private:
    class GenerationRule;
    using Rules = std::vector<std::shared_ptr<GenerationRule>>;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void OnEnabled() override;

    void FillField();
    void CheckPredefinedMatches() const;
    bool FillCells(std::vector<Chip>& chips);
    bool FillCell(CellComponent& cell, std::vector<Chip>& chips);
    void OnFieldFilled();

    Chip CreateChip(
        CellComponent& cell, GenerationStage stage, SpecialRules specialRules, const ForbiddenChipTags& notAllowed);
    Chip CreateByRule(
        const GenerationRule& rule, CellComponent& cell, GenerationStage stage, const ForbiddenChipTags& notAllowed);
    void GenerateContent(CellComponent& cell, const ForbiddenChipTags& notAllowed);
    void CountDownToReducedMatches();
    void Announce(ChipComponent& chip, GenerationSource source);

    int _generationIterationsCount = 10;
    int _chipGenerationTriesNumber = 10;
    int _chipsCountBeforeMatchesReducing = 20;
    Rules _generationRules;
    Rules _specialGenerationRules;

    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<GridZoneSystem> _gridZoneSystem;
    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<ShuffleSystem> _shuffleSystem;
    Engine::Ref<MatchSystem> _matchSystem;
    Engine::Ref<ILevelBuilder> _levelBuilder;
    Engine::Ref<Core::ICustomRandom> _random;
    Engine::AssetRef<LevelBuilderOriginsFactory> _origins;

    std::vector<Chip> _announcedChips; ///< before the board was full
    bool _isFieldGenerated = false;
    bool _isMatchesReducingNeeded = false;
    Core::OrderedEvent<ChipComponent&, GenerationSource> _chipGenerated;
    Engine::Event<> _fieldGenerated;
    std::vector<Engine::Ref<BonusGeneratorComponent>> _bonusGenerators;
};

}

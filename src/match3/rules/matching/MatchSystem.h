#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/util/KeyValueList.h"
#include "engine/Event.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/chip/ChipMovementType.h"
#include "match3/board/chip/ChipTagLookup.h"
#include "match3/board/impact/ImpactTypeRef.h"
#include "match3/board/stabilization/IFieldDestabilizer.h"
#include "match3/rules/IMatchProbe.h"
#include "match3/rules/ISwapJudge.h"
#include "match3/rules/matching/MatchField.h"
#include "match3/rules/matching/MatchingRulesMatch3.h"

#include <functional>
#include <memory>
#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class BlockReason;
class CellComponent;
class ChipComponent;
class FieldStabilizationSystem;
class GridSystem;
class GridZoneSystem;
class HapticType;
class IGridAnimator;
class IHapticSystem;
class Impact;
class ImpactSystem;
class Match;
class MatchProcessor;
enum class MatchOrigin;

/// One of the impacts that a match means for the board.
struct MatchImpact {
    CellComponent* Cell = nullptr;
    const ImpactTypeRef* Type = nullptr; ///< one of the match system's settings
};

/// Finds matches where chips have come to rest and at the end of swaps, and turns them into impacts. A match of the
/// board itself waits a moment, in which those that overlap become one.
class MatchSystem final : public Core::BaseBehaviour,
                          public ISwapJudge,
                          public IMatchProbeSource,
                          public IFieldDestabilizer,
                          public Core::IInjectable,
                          public Core::IInitable,
                          public Core::IDisposable {
public:
    using Positions = std::vector<Engine::Vector2Int>;

    static void Describe(Engine::TypeBuilder<MatchSystem>& type);

    // Matches on the board as it stands
    std::shared_ptr<Match> FindMatch(Engine::Vector2Int position, GridArea area);
    /// The first one in the current zone that is accepted.
    std::shared_ptr<Match> FindMatch(const std::function<bool(const Match&)>& isAccepted, GridArea area);
    bool HasMatch(Engine::Vector2Int position, GridArea area) const;
    /// The same, but three alike in a line count also while something holds them.
    bool LooksLikeMatch(Engine::Vector2Int position, GridArea area) const;
    std::unique_ptr<IMatchProbe> CreateProbe() override;

    // Colours
    /// Whether the second chip has the first one's colour.
    bool IsMatchable(Engine::Ref<ChipComponent> first, Engine::Ref<ChipComponent> second) const;
    /// The chip's own colour or that of a chip which shows in it.
    Engine::Ref<ChipTag> FindColorChipTag(Engine::Ref<ChipComponent> chip) const;
    ColorSet GetColors(const ChipComponent& chip) const;
    /// Of the cell's chip, if it can be part of a match now.
    ColorSet ReadMatchableColors(const CellComponent& cell) const;

    // Consuming
    std::function<void()> PreprocessSwap(CellComponent& from, CellComponent& to) override;
    /// Gives the processor that has taken the match in.
    std::shared_ptr<MatchProcessor> ProcessMatch(std::shared_ptr<Match> match);
    /// Adds the impacts on the cells of the match, then those beside it, each in the order in which it comes.
    void PlanImpacts(const Positions& positions, std::vector<MatchImpact>& impacts) const;
    std::vector<std::shared_ptr<Impact>> ScheduleImpacts(const Positions& positions);
    int GetMatchImpact() const { return _matchImpact; }

    /// With the match as it is after overlapping ones have become one.
    Engine::Event<Match&> MatchPerformed;
    Engine::Event<Match&> MatchStartConsume;
    Engine::Event<Match&> MatchEndConsume;

    void CallHaptic(const Engine::AssetRef<HapticType>& type) const;
    const Engine::AssetRef<HapticType>& GetCommonMatchHapticType() const { return _commonMatchHapticType; }
    const Engine::AssetRef<HapticType>& GetSpecialMatchHapticType() const { return _specialMatchHapticType; }
    const Engine::AssetRef<BlockReason>& GetMatchBlockReason() const { return _matchBlockReason; }
    const GridSystem& GetGrid() const { return *_gridSystem; }
    Core::Instantiator& GetInstantiator() const { return *_instantiator; }
    FieldStabilizationSystem& GetStabilization() const { return *_fieldStabilizationSystem; }

    bool IsStable() const override { return _isStable; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void OnEnabled() override;
    void OnLateUpdate() override;

    void OnCellRested(CellComponent& cell);
    void OnZoneChanged();
    void ConsumeReadyMatches();

    /// The chip of the cell if it can be asked for a match.
    static const ChipComponent* FindPivot(const CellComponent& cell);
    std::shared_ptr<Match> FindMatch(const MatchField& field, const CellComponent& cell, MatchOrigin origin);
    static std::shared_ptr<Match> ChooseMatch(
        const std::shared_ptr<Match>& pending, const std::shared_ptr<Match>& match);
    const ImpactTypeRef& GetImpactType(const CellComponent& cell) const;

    void AdvanceProcessors();
    void ExamineRestedCells();
    void UpdateStability();

    Engine::AssetRef<MatchingRulesMatch3> _rules;
    ImpactTypeRef _defaultImpactType;
    Core::KeyValueList<ChipTagSet::Tag, ImpactTypeRef> _specialImpactTypes;
    Core::KeyValueList<ImpactTypeRef, ImpactTypeRef> _neighbourImpactTransformTable;
    int _matchImpact = -1;
    float _matchTimeout = 0.1f;
    Engine::AssetRef<HapticType> _commonMatchHapticType;
    Engine::AssetRef<HapticType> _specialMatchHapticType;
    FieldStabilizationOrder _stabilizationOrder;
    Engine::AssetRef<BlockReason> _matchBlockReason;

    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<GridZoneSystem> _gridZoneSystem;
    Engine::Ref<ImpactSystem> _impactSystem;
    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;
    Engine::Ref<IGridAnimator> _gridAnimator;
    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<IHapticSystem> _hapticSystem;
    ChipTagLookup _colors;
    ChipTagLookup _specialImpactTags; ///< in the order of the table

    std::vector<Engine::Ref<CellComponent>> _restedCells; ///< since the last late update
    std::vector<std::shared_ptr<MatchProcessor>> _processors;
    bool _isStable = false;
};

}

#pragma once

#include "core/app/general/Token.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Event.h"
#include "engine/Routine.h"
#include "match3/board/chip/ChipTagSet.h"
#include "match3/specials/SpecialChipComponent.h"

#include <vector>

namespace Morvane::Core {
class GameControlsSystem;
class ICustomRandom;
}

namespace Morvane::Match3 {

class CellComponent;
class FieldStabilizationSystem;
class GridSystem;
class IHapticSystem;
class ImpactSystem;
class RainbowRegistry;
class RainbowSettings;

/// Clears every chip of one colour, also those that come while it is at work. Each gets a ray; when all rays have
/// arrived, all are hit at once.
class RainbowComponent final : public SpecialChipComponent {
public:
    /// A chip of the colour, with the impact on its own cell and those on the cells beside it.
    struct Target {
        Engine::Ref<ChipComponent> Chip;
        std::vector<std::shared_ptr<Impact>> Impacts;
    };
    using Targets = std::vector<Target>;

    static void Describe(Engine::TypeBuilder<RainbowComponent>& type);

    const RainbowSettings& GetSettings() const { return *_settings; }
    Engine::Ref<ChipTag> GetCurrentTargetChipTag() const { return _currentTargetChipTag; }
    /// None changes nothing.
    void SetCurrentTargetChipTag(Engine::Ref<ChipTag> tag);
    const ImpactTypeRef& GetCurrentTargetsImpactType() const { return _currentTargetsImpactType; }
    const ImpactTypeRef& GetCurrentSelfConsumptionImpactType() const { return _currentSelfConsumptionImpactType; }
    float GetMaxRayIntervalInSeconds() const { return _maxRayIntervalInSeconds; }

    /// Of the present colour, and it would take the impact.
    bool IsChipSuitable(Engine::Ref<ChipComponent> chip) const;
    /// A colour of the board that no other rainbow has chosen, if there is one.
    Engine::Ref<ChipTag> FindRandomTargetCommonChipTag();
    /// On all chips of the colour; it chooses one if it has none yet.
    Targets ScheduleImpacts();

    /// What a ray does when it arrives, in place of the hit at the end.
    void SetContactAction(Engine::Handler<Impact&> action) { _contactAction = std::move(action); }
    bool HasContactAction() const { return bool(_contactAction); }

    /// The rainbow begins. Its rays wait for whoever holds this.
    Engine::Event<Core::Hold&> OnImpacting;
    /// A ray leaves for the cell; it has arrived when everybody has let go.
    Engine::Event<CellComponent&, Core::Hold&> OnSingleCellImpacting;
    Engine::Event<> OnSingleContact;
    /// All have been hit. The rainbow itself goes when everybody has let go.
    Engine::Event<Core::Hold&> OnImpactCompleted;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    void PlanImpacts() override;
    void CancelImpacts() override;
    Answer PerformImpacts(Core::Hold& impactEnd) override;

    void OnFieldStabilized();
    void OnAnimationPresentationComplete();
    Engine::Routine SearchColorChips();
    Engine::Routine SpawnRays();
    /// Gives whether it has found any.
    bool FindMoreChips();
    bool CanBeTaken(const CellComponent& cell) const;
    void SendRay();
    void OnContact(const Engine::Ref<CellComponent>& cell);
    void OnActivationPresentationComplete();
    void OnImpactFinish();

    std::vector<std::shared_ptr<Impact>> ScheduleNeighbourImpacts(
        const CellComponent& cell, const ImpactTypeRef* type) const;

    Engine::AssetRef<RainbowSettings> _settings;
    FieldStabilizationOrder _stabilizationOrder;
    float _maxRayIntervalInSeconds = 0.5f; ///< without a new ray; then it stops looking

    Engine::Ref<GridSystem> _grid;
    Engine::Ref<ImpactSystem> _impactSystem;
    Engine::Ref<Core::ICustomRandom> _random;
    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;
    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<IHapticSystem> _hapticSystem;
    Engine::Ref<RainbowRegistry> _registry;
    std::vector<Engine::AssetRef<ChipTag>> _colorChipTags;

    Engine::Ref<ChipTag> _currentTargetChipTag;
    Engine::Ref<ChipTag> _currentTargetImpactChipTag; ///< the plain colour that it belongs to
    ImpactTypeRef _currentTargetsImpactType;
    ImpactTypeRef _currentSelfConsumptionImpactType;

    Engine::Handler<Impact&> _contactAction;
    Targets _targets;
    std::vector<std::shared_ptr<Impact>> _neighbourImpacts; ///< beside the rainbow itself
    std::vector<Engine::Ref<CellComponent>> _waitingCells; ///< without a ray yet
    std::vector<Engine::Ref<CellComponent>> _impactingCells; ///< whose ray has not arrived yet
    bool _isSearching = false; ///< or waits until another rainbow is done with its colour
    float _idleRayTime = 0; ///< counted since the last ray
    Core::Token _activationMode;
    Core::Hold _impactEnd;
};

}

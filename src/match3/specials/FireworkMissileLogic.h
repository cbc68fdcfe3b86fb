#pragma once

#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Asset.h"
#include "engine/Event.h"
#include "engine/Vector.h"
#include "match3/board/impact/ImpactTypeRef.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Morvane::Core {
class ICustomRandom;
}

namespace Morvane::Match3 {

class CellComponent;
class FireworkSettings;
class GridSystem;
class IGoalsSystem;
class IHapticSystem;
class Impact;
class ImpactSystem;
class TargetCellInfo;

/// A missile on its way to one cell, if possible to one that a goal still needs. When what the goal needs leaves that
/// cell, the missile looks for another.
class FireworkMissileLogic final : public Engine::Object,
                                   public Core::IInjectable,
                                   public std::enable_shared_from_this<FireworkMissileLogic> {
public:
    enum class State { None = 0, Scheduled = 1, Started = 2, Completed = 3 };
    using Targets = std::vector<std::shared_ptr<TargetCellInfo>>;

    /// The description says in debug output who has sent it.
    FireworkMissileLogic(Engine::AssetRef<FireworkSettings> settings, std::string description);

    /// Cells that goals still need, each once, in random order.
    static Targets CalculateTargetCells(const IGoalsSystem& goalsSystem, const GridSystem& gridSystem,
        Core::ICustomRandom& random, const ImpactType& impactType);

    /// Takes its target out of the list.
    void ScheduleImpact(Targets& possibleTargets);
    void PerformImpacts();
    void CancelImpact();

    State GetCurrentState() const { return _state; }
    const Engine::Ref<CellComponent>& GetTarget() const { return _target; }

    /// With the place of the target. The missile arrives when everybody has let go.
    Engine::Event<Engine::Vector3, Core::Hold&> Launched;
    Engine::Event<> TargetCancelled;
    Engine::Event<Engine::Vector3, Core::Hold&> TargetChanged;
    /// The target has been hit. Whoever shows more of that holds the end.
    Engine::Event<Core::Hold&> Completing;
    Engine::Event<> Completed;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    void Aim(Targets& possibleTargets, const std::string& remark);
    CellComponent& FindRandomCell() const;
    void Fly(const Engine::Event<Engine::Vector3, Core::Hold&>& event);
    void LetGoOfTarget();
    void OnTargetCellChanged();
    void OnDestinationReached();
    void OnPresentationFinished();

    Engine::AssetRef<FireworkSettings> _settings;
    std::string _description;

    Engine::Ref<Core::ICustomRandom> _random;
    Engine::Ref<ImpactSystem> _impactSystem;
    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<IGoalsSystem> _goalsSystem;
    Engine::Ref<IHapticSystem> _hapticSystem;

    State _state = State::None;
    Engine::Ref<CellComponent> _target;
    std::shared_ptr<TargetCellInfo> _targetInfo; ///< none for a target that no goal needs
    std::shared_ptr<Impact> _impact;
    std::optional<Core::DeferredInvocation> _arrival;
};

}

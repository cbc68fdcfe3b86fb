#pragma once

#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "engine/Asset.h"
#include "engine/Object.h"
#include "engine/Routine.h"
#include "match3/board/impact/ImpactTypeRef.h"

#include <functional>
#include <memory>
#include <vector>

namespace Morvane::Match3 {

class CellComponent;
class CellProcessType;
class GridSystem;
class Impact;
class ImpactSystem;

/// Impacts on many cells that arrive one after another. They are planned first, so that everybody can see what is
/// coming. From the start until a while after the last hit all these cells are busy.
class ImpactWave : public Engine::Object, public Core::IInjectable, public std::enable_shared_from_this<ImpactWave> {
public:
    enum class State { None = 0, Scheduled = 1, Started = 2, Completed = 3 };

    State GetCurrentState() const { return _state; }
    /// Drops what has not arrived yet.
    void CancelImpact();

protected:
    struct PlannedCell {
        Engine::Ref<CellComponent> Cell;
        float Distance = 0; ///< from the centre, in cells
    };

    void InjectDependencies(Core::DependencyContainer& container) override;
    GridSystem& GetGrid() const { return *_grid; }

    /// Takes the place of an earlier plan.
    void Schedule(const std::vector<PlannedCell>& cells, int value, const ImpactTypeRef& type);
    /// The delay follows from the distance. Without a plan it is over at once.
    void Perform(const std::function<float(float)>& getDelay, const Engine::AssetRef<CellProcessType>& cellProcess,
        float additionalLockSeconds);

private:
    struct PlannedHit {
        Engine::Ref<CellComponent> Cell;
        float Distance = 0;
        std::shared_ptr<Match3::Impact> Impact;
        float Delay = 0;
        bool IsCompleted = false;
        Core::Token Lock {};
    };
    using Plan = std::vector<PlannedHit>;

    virtual void OnHit(CellComponent&) { }
    virtual void OnCompleted() = 0;

    /// Keeps the wave alive: the chip that set it off may be gone before its end.
    Engine::Routine Run(std::shared_ptr<ImpactWave> self, std::shared_ptr<Plan> plan, float additionalLockSeconds);
    void Complete();

    Engine::Ref<GridSystem> _grid;
    Engine::Ref<ImpactSystem> _impactSystem;
    State _state = State::None;
    std::shared_ptr<Plan> _plan;
};

}

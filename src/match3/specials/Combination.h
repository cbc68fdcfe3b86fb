#pragma once

#include "core/app/controls/GameControlsMode.h"
#include "core/app/di/IInjectable.h"
#include "engine/Event.h"
#include "engine/Object.h"
#include "engine/Ref.h"
#include "engine/Routine.h"

#include <memory>
#include <vector>

namespace Morvane::Core {
class GameControlsSystem;
}

namespace Morvane::Match3 {

class CellComponent;
class ChipComponent;
class Impact;

/// What two chips do together when one is moved onto the other. It lives for one move: the chips travel, their impacts
/// are performed, and what these have set off comes to an end.
class Combination : public Engine::Object, public Core::IInjectable {
public:
    using Impacts = std::vector<std::shared_ptr<Impact>>;

    /// The target is none for a move into an empty cell.
    Combination(ChipComponent& source, Engine::Ref<ChipComponent> target);

    /// Runs the whole combination. The player can make no other move until its impacts have been performed.
    Engine::Routine Accept(Engine::Ref<CellComponent> from, Engine::Ref<CellComponent> to);

    /// The chips have arrived, and nothing has been hit yet.
    Engine::Event<Combination&> OnPrepared;
    /// Its impacts have been performed.
    Engine::Event<Combination&> OnCompleting;

    const Engine::Ref<ChipComponent>& GetSource() const { return _source; }
    const Engine::Ref<ChipComponent>& GetTarget() const { return _target; }

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;

    virtual Engine::Routine Prepare() = 0;
    virtual Impacts ScheduleImpact() = 0;
    virtual void OnBeforeImpact() { }
    virtual void OnAfterImpact() { }
    /// Until every cell that was hit has come to rest.
    virtual Engine::Routine WaitForCompletion(Impacts impacts);

    /// From where to where the player moved.
    CellComponent& GetCellFrom() const { return *_cellFrom; }
    CellComponent& GetCellTo() const { return *_cellTo; }

private:
    Engine::Ref<ChipComponent> _source;
    Engine::Ref<ChipComponent> _target;
    Engine::Ref<CellComponent> _cellFrom;
    Engine::Ref<CellComponent> _cellTo;

    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Core::GameControlsModeRef _controlsMode;
};

}

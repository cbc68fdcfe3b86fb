#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/Ref.h"
#include "engine/fsm/FsmStep.h"

namespace Morvane::Match3 {

class GridZoneSystem;

/// Shows the zones of a large level. Levels with zones need it: it ends in the first one.
class GridZonePreviewInvoker final : public Engine::FsmStep, public Core::IInjectable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnter() override { FinishAfter(Preview()); }

    Engine::Routine Preview();

    Engine::Ref<GridZoneSystem> _gridZoneSystem;
};

}

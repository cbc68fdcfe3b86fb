#pragma once

#include "core/app/async/BaseAsyncProcess.h"
#include "engine/Component.h"

#include <functional>

namespace Morvane::Core {

/// A routine as a process: `return RoutineAsyncProcess::Start(*this, [this] { return BuildLevel(); });`
/// It fails when the routine throws, or when its object is off or switched off before the routine has ended.
class RoutineAsyncProcess final : public BaseAsyncProcess {
public:
    using MakeRoutine = std::function<Engine::Routine()>;

    static std::shared_ptr<RoutineAsyncProcess> Start(Engine::Component& owner, MakeRoutine routine);

    float GetProgress() const override { return IsCompleted() ? 1 : 0; }
    void Retry() override;

private:
    void Begin();
    void GiveUp();
    static Engine::Routine Run(std::shared_ptr<RoutineAsyncProcess> process);

    Engine::Ref<Engine::Component> _owner;
    MakeRoutine _routine;
};

}

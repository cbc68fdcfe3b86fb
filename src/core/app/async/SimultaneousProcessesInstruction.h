#pragma once

#include "core/app/invocation/DeferredInvocation.h"

#include <functional>
#include <memory>

namespace Morvane::Core {

/// Several pieces of work that each answer with a call when they are done. Routines wait for all of them:
/// `co_await Finished(instruction)`.
class SimultaneousProcessesInstruction final : public Engine::IWaitable {
public:
    using Callback = std::function<void()>;

    explicit SimultaneousProcessesInstruction(Callback completed = [] { })
        : _completion(std::move(completed))
    {
    }

    void SimultaneousCall(const std::function<void(Callback)>& work)
    {
        const auto hold = std::make_shared<Hold>(_completion.IsLocked() ? _completion.Lock() : _completion.Start());
        work([hold] { hold->Release(); });
    }
    bool IsWaiting() const override { return _completion.IsWaiting(); }

private:
    DeferredInvocation _completion;
};

}

/*
 * Runs a shared call when its last hold goes. Holds and the invocation keep references to the
 * call, which deletes itself with the last one.
 */
#include "core/app/invocation/DeferredInvocation.h"

#include "engine/Log.h"

namespace Morvane::Core {

void Detail::DeferredCall::RemoveHold()
{
    // Drops the hold's reference even when the call throws. Declared first so that it goes last,
    // since it may delete this object.
    struct Reference {
        DeferredCall& Call;
        ~Reference() { Call.RemoveReference(); }
    } const reference { *this };

    if (--_holds > 0)
        return;
    const auto invoking = std::move(Invoking);
    if (!_isCancelled)
        Run();
    // Not reached when the call throws.
    invoking.Raise();
}

void Hold::ReleaseLogged()
{
    try {
        Release();
    } catch (...) {
        Engine::Log::CurrentException();
    }
}

Hold DeferredInvocation::Start()
{
    if (IsLocked())
        throw Engine::InvalidOperationError("Deferred invocation has been already started.");
    if (!_call) {
        _call = Detail::MakeDeferredCall([] { });
        _call->AddReference();
    }
    return Hold(*_call);
}

void DeferredInvocation::Dispose()
{
    if (auto* call = std::exchange(_call, nullptr)) {
        call->Cancel();
        call->RemoveReference();
    }
}

}

/*
 * Follows each hidden object from registration to release: the first raises the required count,
 * the second the counter.
 */
#include "match3/mechanics/layers/HiddenObjectRequirementInstance.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/mechanics/layers/HiddenObject.h"
#include "match3/mechanics/layers/HiddenObjectProvider.h"

namespace Morvane::Match3 {

REGISTER_TYPE(HiddenObjectRequirementInstance);

void HiddenObjectRequirementInstance::InjectDependencies(Core::DependencyContainer& container)
{
    CountedRequirementInstance::InjectDependencies(container);
    // Objects registered before this line aren't counted, as the event isn't repeated for them.
    container.Resolve<HiddenObjectProvider>()->HiddenObjectAdded.Add(
        this, &HiddenObjectRequirementInstance::OnHiddenObjectAdded);
}

void HiddenObjectRequirementInstance::OnHiddenObjectAdded(HiddenObject& hiddenObject)
{
    ++_hiddenObjectsAdded;
    hiddenObject.Released.Add(this, &HiddenObjectRequirementInstance::OnHiddenObjectReleased);
}

void HiddenObjectRequirementInstance::OnHiddenObjectReleased(HiddenObject& hiddenObject, Core::Hold& released)
{
    // The change, say from 2 to 3, is started now but finished only when the last hold on counting
    // goes. The lock keeps the object on the board until then.
    auto counting = Core::Defer([change = StartCounterChange(GetCounter() + 1), leaving = released.Lock()]() mutable {
        leaving.Release();
        if (change)
            change.Release();
    });
    Releasing.Raise(hiddenObject, counting);
    counting.Release();
}

}

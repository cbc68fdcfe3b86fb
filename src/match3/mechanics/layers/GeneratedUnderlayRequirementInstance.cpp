/*
 * Adds two conditions to the counted clearing of underlays: the level must be ready to start, and
 * no generator may be left. The base class is given the underlay provider to count, while changes
 * in the list of generators are followed here.
 */
#include "match3/mechanics/layers/GeneratedUnderlayRequirementInstance.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/board/start/LevelStartNotifier.h"
#include "match3/mechanics/layers/UnderlayComponentProvider.h"
#include "match3/mechanics/layers/UnderlayGeneratorsProvider.h"

namespace Morvane::Match3 {

REGISTER_TYPE(GeneratedUnderlayRequirementInstance);

void GeneratedUnderlayRequirementInstance::InjectDependencies(Core::DependencyContainer& container)
{
    LayerCleanupRequirementInstance::InjectDependencies(container);
    Count(*container.Resolve<UnderlayComponentProvider>());
    container.Resolve(_levelStartNotifier, _generators);
    _generators->Changed.Add(this, &GeneratedUnderlayRequirementInstance::OnGeneratorsChanged);
}

bool GeneratedUnderlayRequirementInstance::IsComplete() const
{
    return _levelStartNotifier->IsReadyToBeStarted() && _generators && _generators->GetUnderlayGenerators().empty();
}

bool GeneratedUnderlayRequirementInstance::IsReached() const
{
    // A forced success passes over both the generators and the count.
    return _isForced || (IsComplete() && LayerCleanupRequirementInstance::IsReached());
}

bool GeneratedUnderlayRequirementInstance::IsReaching() const
{
    // True while the expected counter is down to zero but the base does not yet report the goal as
    // reached.
    return !IsReached() && IsComplete() && GetExpectedCounter() == 0;
}

void GeneratedUnderlayRequirementInstance::SetReached()
{
    // Set before the change is announced, so that whoever asks IsReached in response gets true
    // even with generators left.
    _isForced = true;
    OnChanged(Requirement::ModificationType::LevelSucceeded);
    LayerCleanupRequirementInstance::SetReached();
}

}

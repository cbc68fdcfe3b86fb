/*
 * Looks up the shared event of an asset at injection and raises it when the step is entered, so
 * injection must come first.
 */
#include "core/blocks/RaiseDataEventOnEnterAction.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(RaiseDataEventOnEnterAction);

void RaiseDataEventOnEnterAction::Describe(Engine::TypeBuilder<RaiseDataEventOnEnterAction>& type)
{
    type.Field("eventAsset", &RaiseDataEventOnEnterAction::_eventAsset);
}

void RaiseDataEventOnEnterAction::InjectDependencies(DependencyContainer& container)
{
    _eventInstance = container.Resolve<DataVariablesManager>()->GetEventShared(_eventAsset);
}

void RaiseDataEventOnEnterAction::OnEnter()
{
    // Called before raising, so the step has already reported its end when the event goes out.
    Finish();
    _eventInstance->Raise();
}

}

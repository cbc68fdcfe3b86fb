/*
 * Waits until the hammer's enabled state changes, and sees to it that the player has a hammer to
 * take. The input target is the tap gesture found under the transform that the lookup id names.
 * Entry subscribes first and then looks at the stock; exit unsubscribes.
 */
#include "match3/tutorial/steps/WaitForHammerActivateAction.h"

#include "core/presentation/TransformLookupSystem.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/Transform.h"
#include "engine/input/TapGesture.h"
#include "match3/specials/boosters/HammerSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(WaitForHammerActivateAction);

void WaitForHammerActivateAction::Describe(Engine::TypeBuilder<WaitForHammerActivateAction>& type)
{
    // Base brings in what the parent class describes, beside the one field added here.
    type.Base<WaitingTutorialAction<WaitForHammerActivateAsset>>().Field(
        "hammerTransformId", &WaitForHammerActivateAction::_hammerTransformId);
}

void WaitForHammerActivateAction::InjectDependencies(Core::DependencyContainer& container)
{
    BaseWaitingTutorialAction::InjectDependencies(container);
    _places = container.Resolve<Core::TransformLookupSystem>();
    _items = container.Resolve<Core::CountedItemInstanceContainer>();
    _hammerSystem = container.Resolve<HammerSystem>();
}

BaseTutorialAction::Targets WaitForHammerActivateAction::GetInputTargets() const
{
    const auto place = _places->FindTransform(_hammerTransformId);
    // Without a transform the list holds a single null and isn't empty.
    return { place ? place->GetObject().GetInChildren<Engine::TapGesture>() : nullptr };
}

void WaitForHammerActivateAction::OnEnterInternal()
{
    BaseWaitingTutorialAction::OnEnterInternal();
    _hammerSystem->EnabledChanged.Add(this, &WaitForHammerActivateAction::OnHammerChanged);
    const auto hammer = _items->GetInstance(GetAsset().GetHammer());
    // Only an empty stock is topped up: 0 receives 1, while 2 stays 2.
    if (hammer->GetCount() == 0)
        hammer->TryReceive(1);
}

void WaitForHammerActivateAction::OnExitInternal()
{
    BaseWaitingTutorialAction::OnExitInternal();
    // Has to name the same object and method as Add did, or the handler would outlast the step.
    if (_hammerSystem)
        _hammerSystem->EnabledChanged.Remove(this, &WaitForHammerActivateAction::OnHammerChanged);
}

}

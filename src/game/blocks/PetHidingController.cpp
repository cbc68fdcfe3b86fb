/*
 * Moves its object between a shown and a hidden position, as the activity condition says. The
 * room's event, a change of the condition and enabling all lead to the same handler, which asks
 * the condition anew, so it doesn't matter which of them came. The event must be resolved before
 * Init subscribes to it.
 */
#include "game/blocks/PetHidingController.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(PetHidingController);

void PetHidingController::Describe(Engine::TypeBuilder<PetHidingController>& type)
{
    type.Field("_visualActivityCondition", &PetHidingController::_visualActivityCondition)
        .Field("_roomActivatingEvent", &PetHidingController::_roomActivatingEvent)
        .Field("_showDuration", &PetHidingController::_showDuration)
        .Field("_showEase", &PetHidingController::_showEase)
        .Field("_showPosition", &PetHidingController::_showPosition)
        .Field("_hideDuration", &PetHidingController::_hideDuration)
        .Field("_hideEase", &PetHidingController::_hideEase)
        .Field("_hidePosition", &PetHidingController::_hidePosition);
}

void PetHidingController::InjectDependencies(Core::DependencyContainer& container)
{
    _roomActivating = container.Resolve<Core::DataVariablesManager>()->GetEventShared(_roomActivatingEvent);
}

void PetHidingController::Init()
{
    _roomActivating->Add(this, &PetHidingController::OnShouldBeActiveChanged);
    _visualActivityCondition->ShouldBeActiveChanged.Add(this, &PetHidingController::OnShouldBeActiveChanged);
}

void PetHidingController::OnShouldBeActiveChanged()
{
    // Cancelled before the test below, so that a glide also ends if the object is no longer
    // active.
    _current.Cancel();
    if (!IsActiveAndEnabled())
        return;
    // A change halfway through a glide starts a new one with the full duration of the other
    // direction, not with the part that was left.
    _current = _visualActivityCondition->ShouldBeActive()
        ? Engine::Tweens::MoveLocally(GetTransform(), _showPosition, _showDuration).SetEasing(_showEase)
        : Engine::Tweens::MoveLocally(GetTransform(), _hidePosition, _hideDuration).SetEasing(_hideEase);
}

}

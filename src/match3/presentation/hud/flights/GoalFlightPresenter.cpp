/*
 * Carries something from a chip to the view of its goal, while two holds keep the chip's impact
 * and the goal's count waiting. Activate prepares the flight, TakeOff releases the first hold and
 * starts the movement, and Land releases the second and disposes of the object. Derived classes
 * choose what flies and may choose where to. From Activate to Land the field counts as unsettled,
 * so Init has to come before Activate.
 */
#include "match3/presentation/hud/flights/GoalFlightPresenter.h"

#include "core/app/di/Instantiator.h"
#include "core/presentation/movement/MovementSequence.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Tween.h"
#include "engine/graphics/Camera.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/levels/requirements/RequirementInstance.h"
#include "match3/presentation/hud/RequirementProvider.h"
#include "match3/presentation/hud/RequirementViewProvider.h"

namespace Morvane::Match3 {

void GoalFlightPresenter::Describe(Engine::TypeBuilder<GoalFlightPresenter>& type)
{
    type.Field("_chipStateTrigger", &GoalFlightPresenter::_chipStateTrigger)
        .Field("_goalFlightState", &GoalFlightPresenter::_goalFlightState)
        .Operation("ForceDestroy", &GoalFlightPresenter::ForceDestroy);
}

void GoalFlightPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_requirementViewProvider, _instantiator, _stabilizationSystem);
}

void GoalFlightPresenter::Init() { _stabilizationSystem->AddDestabilizer(*this); }

void GoalFlightPresenter::Activate(
    ChipComponent& chip, Core::Hold& impactEnd, RequirementInstance& goal, Core::Hold& counting)
{
    _impactEnd = ViewHold(*this, impactEnd);
    _counting = ViewHold(*this, counting);
    _requirement = goal;
    _sequence = GetObject().Get<Core::MovementSequence>();
    // Where the flight starts if there is no view; TakeView moves it to the view's own position.
    GetTransform().SetPosition(chip.GetTransform().GetPosition());
    Activating.Raise(chip);
    _takingOff = Prepare(chip);
    _isUnderWay = true;
    TellDestabilized();

    if (_takingOff && !_chipStateTrigger.empty()) {
        // Added before the trigger is set, so that a state entered at once isn't missed.
        _takingOff->AddAnimationStateEnterHandler(_goalFlightState, { this, &GoalFlightPresenter::TakeOff });
        // A refused trigger would never lead to the state, so the flight then takes off directly.
        if (_takingOff->SetTrigger(_chipStateTrigger))
            return;
    }
    TakeOff();
}

Engine::Ref<IChipPresenter> GoalFlightPresenter::TakeView(ChipComponent& chip)
{
    const auto view = chip.DetachView();
    if (view) {
        GetTransform().SetPosition(view->GetViewObject().GetTransform().GetPosition());
        view->GetViewObject().SetParent(&GetObject());
    }
    return view;
}

void GoalFlightPresenter::TakeOff()
{
    // Both ways into TakeOff pass here; a handler left behind would start a second take-off if the
    // chip's view entered the state again.
    if (_takingOff)
        _takingOff->RemoveAnimationStateEnterHandler(_goalFlightState, { this, &GoalFlightPresenter::TakeOff });
    _takingOff = nullptr;
    OnTakenOff();
    // Only after OnTakenOff, so that the derived class is done with the view before the impact may
    // end.
    _impactEnd.Release();

    const auto target = FindTarget();
    // With no target or nothing to move it, the flight is skipped but the goal is still counted.
    if (!target || !_sequence) {
        Land();
        return;
    }
    GetObject().SetParent(&_requirementViewProvider->GetObject());
    ShrinkToGoal();
    // Subscribed before the movement starts, so that even one that ends immediately leads to Land.
    _sequence->Finished.Add(this, &GoalFlightPresenter::Land);
    _sequence->Move(*target);
}

/// In a wide window the board grows, and the goals beside it don't.
void GoalFlightPresenter::ShrinkToGoal()
{
    constexpr float Seconds = 0.5f;
    const auto camera = Engine::Camera::GetMain();
    if (!camera || camera->GetZoom() == 1)
        return;
    for (const auto& flying : GetObject().GetChildren()) {
        auto& transform = flying->GetTransform();
        // Undoes the camera's zoom: at zoom 2, a scale of 1 shrinks to 0.5. The children are
        // scaled and this object's own scale is left alone.
        Engine::Tweens::Scale(transform, transform.GetLocalScale() / camera->GetZoom(), Seconds);
    }
}

std::optional<Engine::Vector3> GoalFlightPresenter::FindTarget()
{
    const auto view = _requirement ? _requirementViewProvider->GetRequirementObject(*_requirement) : nullptr;
    if (!view || !view->GetFlyObject())
        return std::nullopt;
    return view->GetFlyObject()->GetPosition();
}

void GoalFlightPresenter::Land()
{
    // Only the first landing counts; a second would report the field stabilised twice.
    if (!_isUnderWay)
        return;
    _isUnderWay = false;
    if (_sequence)
        _sequence->Finished.Remove(this, &GoalFlightPresenter::Land);
    // Released before the field is reported stable, so that the goal's count isn't still held back
    // at that moment.
    _counting.Release();
    TellStabilized();
    _instantiator->DisposeGameObject(GetObject());
}

void GoalFlightPresenter::ForceDestroy()
{
    // Before the movement has begun, for example while the chip's animation is awaited, this does
    // nothing.
    if (_sequence && _sequence->IsMoving())
        _sequence->Finish();
}

void GoalFlightPresenter::Dispose()
{
    if (_sequence)
        _sequence->Stop();
    // Lets go of both holds when the object is removed in mid-flight, before Land could release
    // them.
    _impactEnd = {};
    _counting = {};
    _isUnderWay = false;
    // An interrupted flight doesn't call TellStabilized, so it is taken off the system's list
    // instead.
    if (_stabilizationSystem)
        _stabilizationSystem->RemoveDestabilizer(*this);
}

}

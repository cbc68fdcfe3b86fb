/*
 * Leads the blender through its whole life: it takes ingredients, blends while the button is held,
 * is dragged to the mould, pours, hides and disposes of its object. The steps call these routines
 * one after another, and the animator's states decide when each may go on. Blending and dragging
 * share _isPointerHolding, which both leave false at their end. The prompt passed to them hears
 * each frame whether the player has to be shown what to do.
 */
#include "game/care/food/PrepareFoodBlenderController.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "engine/graphics/Camera.h"
#include "engine/input/Pointers.h"
#include "game/care/food/PrepareFoodBlenderCollisionZoneHelper.h"
#include "game/care/food/PrepareFoodBlenderIngredientController.h"
#include "game/care/food/PrepareFoodIngredientController.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(PrepareFoodBlenderController);

void PrepareFoodBlenderController::Describe(Engine::TypeBuilder<PrepareFoodBlenderController>& type)
{
    // The two operations are registered by name, so that they can be called from data; pouring
    // depends on StartPouring being called that way.
    type.Field("_animator", &PrepareFoodBlenderController::_animator)
        .Field("_ingredientIntakePoint", &PrepareFoodBlenderController::_ingredientIntakePoint)
        .Field("_ingredientsPositions", &PrepareFoodBlenderController::_ingredientsPositions)
        .Field("_ingredientShownAnimState", &PrepareFoodBlenderController::_ingredientShownAnimState)
        .Field("_shownAnimState", &PrepareFoodBlenderController::_shownAnimState)
        .Field("_pourSlurryAnimTrigger", &PrepareFoodBlenderController::_pourSlurryAnimTrigger)
        .Field("_hideAnimTrigger", &PrepareFoodBlenderController::_hideAnimTrigger)
        .Field("_startBlendAnimTrigger", &PrepareFoodBlenderController::_startBlendAnimTrigger)
        .Field("_endBlendAnimTrigger", &PrepareFoodBlenderController::_endBlendAnimTrigger)
        .Field("_blendingAnimState", &PrepareFoodBlenderController::_blendingAnimState)
        .Field("_hiddenAnimState", &PrepareFoodBlenderController::_hiddenAnimState)
        .Field("_requiredBlendingTime", &PrepareFoodBlenderController::_requiredBlendingTime)
        .Field("_button", &PrepareFoodBlenderController::_button)
        .Field("_pressGesture", &PrepareFoodBlenderController::_pressGesture)
        .Field("_blenderHolder", &PrepareFoodBlenderController::_blenderHolder)
        .Field("_liquid", &PrepareFoodBlenderController::_liquid)
        .Field("_liquidColors", &PrepareFoodBlenderController::_liquidColors)
        .Field("_pouringParticles", &PrepareFoodBlenderController::_pouringParticles)
        .Field("_blendingSoundPlayer", &PrepareFoodBlenderController::_blendingSoundPlayer)
        .Operation("StartPouring", &PrepareFoodBlenderController::StartPouring)
        .Operation("StopPouring", &PrepareFoodBlenderController::StopPouring);
}

void PrepareFoodBlenderController::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

Engine::Routine PrepareFoodBlenderController::PlaceIngredient(PrepareFoodIngredientController& ingredient)
{
    // An ingredient too many is dropped with a warning, and the routine ends at once so that its
    // caller is not held up.
    if (_blenderIngredients.size() >= _ingredientsPositions.size()) {
        Engine::Log::Warning("Blender gets more ingredients than it's capable of holding", this);
        co_return;
    }
    // The count is also the index of the next free place: with two ingredients inside, the third
    // goes to place 2.
    const auto& place = _ingredientsPositions[_blenderIngredients.size()];
    const auto placed =
        _instantiator->Instantiate(*ingredient.GetBlenderIngredient(), place->GetPosition(), &place->GetObject())
            .Get<PrepareFoodBlenderIngredientController>();
    // Added before the wait, so a call that comes during the animation already gets the next
    // place.
    _blenderIngredients.push_back(placed);
    co_await Engine::Reached(placed->GetAnimator(), _ingredientShownAnimState);
}

// Blending

Engine::Routine PrepareFoodBlenderController::BlendIngredients(Prompt prompt)
{
    _blenderProgress = 0;
    _pressGesture->Pressed.Add(this, &PrepareFoodBlenderController::OnBlenderButtonPressed);
    _pressGesture->Released.Add(this, &PrepareFoodBlenderController::OnBlenderButtonReleased);
    // A finger that is already down sends no new Pressed, so the handler is called by hand.
    if (_pressGesture->GetPointer())
        OnBlenderButtonPressed(); // the player could not wait
    while (_blenderProgress < _requiredBlendingTime) {
        prompt(!_isPointerHolding);
        // Only time in the blending state counts, not the run-up after the press. Letting go
        // pauses the progress without losing it: 3 seconds may be held as 1 and 2.
        if (_isPointerHolding && _animator->IsInState(_blendingAnimState)) {
            ConsumeIngredients();
            _blenderProgress += Engine::Clock::GetDelta();
            ShowProgress();
        }
        co_await Engine::NextFrame();
    }
    // Both handlers go before the release is played by hand, so a real release afterwards cannot
    // repeat it.
    _pressGesture->Pressed.Remove(this, &PrepareFoodBlenderController::OnBlenderButtonPressed);
    _pressGesture->Released.Remove(this, &PrepareFoodBlenderController::OnBlenderButtonReleased);
    // The finger may still be down. Without this the animator would get no end trigger, and the
    // wait for the shown state below would not finish.
    OnBlenderButtonReleased();
    co_await Engine::Reached(_animator, _shownAnimState);
}

void PrepareFoodBlenderController::OnBlenderButtonPressed()
{
    _isPointerHolding = true;
    // The opposite trigger is cleared first, so quick taps do not leave both set; the release does
    // the same the other way round.
    _animator->ResetTrigger(_endBlendAnimTrigger);
    _animator->SetTrigger(_startBlendAnimTrigger);
    _blendingSoundPlayer->Play();
}

void PrepareFoodBlenderController::OnBlenderButtonReleased()
{
    _isPointerHolding = false;
    _animator->ResetTrigger(_startBlendAnimTrigger);
    _animator->SetTrigger(_endBlendAnimTrigger);
    _blendingSoundPlayer->Stop();
}

void PrepareFoodBlenderController::ConsumeIngredients()
{
    // Called on each blending frame, but the exchange empties the list, so each ingredient plays
    // its end once. It also sets the count that PlaceIngredient uses back to 0.
    for (const auto& ingredient : std::exchange(_blenderIngredients, {}))
        ingredient->PlayConsumeAnimation();
    _liquid->GetObject().SetActive(true);
}

void PrepareFoodBlenderController::ShowProgress() const
{
    // The last frame usually overshoots: 3.1 of 3 seconds would be 1.03, and min keeps it at 1.
    _liquid->SetColor(_liquidColors.Evaluate(std::min(_blenderProgress / _requiredBlendingTime, 1.f)));
}

// To the mould

Engine::Routine PrepareFoodBlenderController::DragBlender(PrepareFoodBlenderCollisionZoneHelper& zone, Prompt prompt)
{
    // Taken before any drag: it is where a release puts the blender back, its lowest height and
    // its fixed depth.
    const auto stand = _blenderHolder->GetPosition();
    const auto toWorld = [](const Engine::Pointer& pointer) {
        return Engine::Camera::GetMain()->ScreenToWorld(pointer.Position).Flat();
    };
    Engine::Vector2 grip;
    auto& pointers = Engine::World::Current().GetSystem<Engine::Pointers>();
    const auto presses = pointers.WorldPressed.Add([&](const Engine::Pointer& pointer) {
        _isPointerHolding = true;
        // Keeps the distance between finger and blender, so it does not jump to the finger. With
        // the stand at (2, 1) and a press at (1.5, 1.5) the grip is (0.5, -0.5); a finger at (3,
        // 0) then gives (3.5, -0.5), which is raised to (3.5, 1).
        grip = stand.Flat() - toWorld(pointer);
    });
    const auto moves = pointers.Moved.Add([&](const Engine::Pointer& pointer) {
        const auto place = toWorld(pointer) + grip;
        if (_isPointerHolding) // never lower than it stood
            _blenderHolder->SetPosition({ place.X, std::max(place.Y, stand.Y), stand.Z });
    });
    const auto releases = pointers.Released.Add([&](const Engine::Pointer&) {
        _isPointerHolding = false;
        _blenderHolder->SetPosition(stand);
    });
    bool isThere = false;
    const auto arrival = zone.Entered.Add([&] { isThere = true; });
    // Armed after the handler is added, because the zone reports an arrival only once.
    zone.WaitFor(*_blenderHolder);
    while (!isThere) {
        prompt(!_isPointerHolding);
        co_await Engine::NextFrame();
    }
    prompt(false);
    // Arrival ends the hold but does not move the blender back to its stand, so it can pour from
    // where it is.
    _isPointerHolding = false;
}

Engine::Routine PrepareFoodBlenderController::PourSlurry()
{
    // Cleared before PourAndGo starts, since both routines wait for this same flag.
    _hasPouringStarted = false;
    // Runs on its own: the caller continues as soon as the slurry flows, while the blender still
    // finishes pouring and hides.
    Start(PourAndGo());
    co_await Engine::Until([this] { return _hasPouringStarted; });
}

void PrepareFoodBlenderController::StartPouring()
{
    _hasPouringStarted = true;
    _pouringParticles->Play();
}

Engine::Routine PrepareFoodBlenderController::PourAndGo()
{
    _animator->SetTrigger(_pourSlurryAnimTrigger);
    // Right after the trigger the animator may still be in the shown state, where it was left by
    // the blending. Waiting for the flow first makes the next line mean the return to that state.
    co_await Engine::Until([this] { return _hasPouringStarted; });
    co_await Engine::Reached(_animator, _shownAnimState);
    _animator->SetTrigger(_hideAnimTrigger);
    co_await Engine::Reached(_animator, _hiddenAnimState);
    // Has to stay last, as it disposes of the object that this routine belongs to.
    _instantiator->DisposeGameObject(GetObject());
}

}

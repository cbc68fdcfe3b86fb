/*
 * Performs one cut per call: it plays the slicing animation, splits the ingredient when the blade
 * is through, moves the knife to the next place and waits there for the player. A press during the
 * cut raises a skip flag that shortens every remaining wait of that cut. Both flags are members,
 * because an animation event and a pointer handler set them while the routine is suspended. Cuts
 * must therefore run one after the other.
 */
#include "game/care/food/PrepareFoodKnifeController.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "engine/animation/Tween.h"
#include "engine/input/Pointers.h"
#include "game/care/food/PrepareFoodIngredientController.h"

namespace Morvane::Game {

REGISTER_TYPE(PrepareFoodKnifeController);

void PrepareFoodKnifeController::Describe(Engine::TypeBuilder<PrepareFoodKnifeController>& type)
{
    type.Field("_animator", &PrepareFoodKnifeController::_animator)
        .Field("_knifeHideAnimTrigger", &PrepareFoodKnifeController::_knifeHideAnimTrigger)
        .Field("_knifeIdleAnimTrigger", &PrepareFoodKnifeController::_knifeIdleAnimTrigger)
        .Field("_knifeHiddenAnimState", &PrepareFoodKnifeController::_knifeHiddenAnimState)
        .Field("_knifeShownAnimState", &PrepareFoodKnifeController::_knifeShownAnimState)
        .Field("_knifeSlicingAnimTrigger", &PrepareFoodKnifeController::_knifeSlicingAnimTrigger)
        .Field("_moveKnifeTime", &PrepareFoodKnifeController::_moveKnifeTime)
        .Operation("OnAnimationEvent", &PrepareFoodKnifeController::OnAnimationEvent);
}

void PrepareFoodKnifeController::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

Engine::Routine PrepareFoodKnifeController::StartSlicePiece(
    Engine::Ref<PrepareFoodIngredientController> ingredient, int index, WaitForTap wait)
{
    // Cleared before the animation starts, so that the event of the previous cut cannot split this
    // piece too early.
    _sliceSplittingTrigger = false;
    auto presses = Engine::World::Current().GetSystem<Engine::Pointers>().WorldPressed.Add(
        [this](const Engine::Pointer&) { _skipSlicingTrigger = true; });
    // An idle trigger still pending from a skipped cut could otherwise end the new slicing
    // animation.
    _animator->ResetTrigger(_knifeIdleAnimTrigger);
    _animator->SetTrigger(_knifeSlicingAnimTrigger);
    co_await Engine::Until([this] { return _sliceSplittingTrigger || _skipSlicingTrigger; });

    const auto& places = ingredient->GetSlicingStartLocators();
    // Turns the index into the number of cuts left: of three places, index 0 gives 3 and index 2
    // gives 1.
    ingredient->SlicePiece(int(places.size()) - index);
    co_await Engine::Until([this] { return _skipSlicingTrigger || _animator->IsInState(_knifeShownAnimState); });
    // After a skip the slicing animation may still be running, so it is sent to idle and the knife
    // moves on only once it is there.
    if (_skipSlicingTrigger) {
        _animator->SetTrigger(_knifeIdleAnimTrigger);
        co_await Engine::Reached(_animator, _knifeShownAnimState);
    }
    // The last cut has no next place: with three places, index 2 fails this test and the knife
    // stays where it is.
    if (size_t(index) + 1 < places.size()) {
        const auto next = places[size_t(index) + 1];
        co_await MoveKnifeToSlicingStartPoint(next);
        // From here on a press is the answer to `wait` and no longer a skip.
        presses.End();
        // A press that skipped this cut already counts as the tap for the next one.
        if (!_skipSlicingTrigger)
            co_await wait(*next);
    }
    _skipSlicingTrigger = false;
}

Engine::Routine PrepareFoodKnifeController::MoveKnifeToSlicingStartPoint(Engine::Ref<Engine::Transform> slicingLocator)
{
    const auto place = slicingLocator->GetPosition();
    auto move = Engine::Tweens::Move(GetTransform(), place, _moveKnifeTime);
    co_await Engine::Until([&] { return _skipSlicingTrigger || !move.IsRunning(); });
    // A skip leaves the knife on its way, so the tween is stopped first and the knife is then put
    // exactly in place.
    move.Cancel();
    GetTransform().SetPosition(place);
}

Engine::Routine PrepareFoodKnifeController::DisposeKnife()
{
    _animator->SetTrigger(_knifeHideAnimTrigger);
    co_await Engine::Reached(_animator, _knifeHiddenAnimState);
    _instantiator->DisposeGameObject(GetObject());
}

}

/*
 * Runs the care step in which the player swings a toy for the pet. The toy lying in the scene is
 * hidden, a playable one is spawned, and when that has been moved long enough it is hidden and
 * removed and the first one comes back. While it is in play, its events drive the shared progress
 * variable, the bar, the pet's reaction and the hint.
 */
#include "game/care/play/ActivityActionPlayWithPet.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/TransformLookupSystem.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionPlayWithPet);

void ActivityActionPlayWithPet::Describe(Engine::TypeBuilder<ActivityActionPlayWithPet>& type)
{
    type.Base<CareStep>()
        .Field("toyTemplate", &ActivityActionPlayWithPet::_toyTemplate)
        .Field("toyAtRest", &ActivityActionPlayWithPet::_toyAtRest)
        .Field("petAnimatorReactParamName", &ActivityActionPlayWithPet::_petAnimatorReactParamName)
        .Field("playProgressAsset", &ActivityActionPlayWithPet::_playProgressAsset)
        .Field("hideToyTrigger", &ActivityActionPlayWithPet::_hideToyTrigger)
        .Field("waitForToyStateIdle", &ActivityActionPlayWithPet::_waitForToyStateIdle)
        .Field("waitForToyStateHidden", &ActivityActionPlayWithPet::_waitForToyStateHidden);
}

void ActivityActionPlayWithPet::OnInject(Core::DependencyContainer& container)
{
    // `OnInit` writes to this variable, so it has to be resolved by then.
    _playProgress = container.Resolve<Core::DataVariablesManager>()->GetVariableShared<float>(_playProgressAsset);
}

Engine::Routine ActivityActionPlayWithPet::ActionRoutine()
{
    co_await Begin();
    // The token must live through the whole play, because releasing it brings the resting toy
    // back.
    auto toyInHand = HideToyAtRest();
    auto& object = Spawn(*_toyTemplate, _toyTemplate->GetTransform().GetPosition());
    const auto animator = object.Get<Engine::Animator>();
    co_await Engine::Reached(animator, _waitForToyStateIdle);

    // Stored before `Play`, since `ShowHint` reads the member and not the parameter.
    _toy = object.GetInChildren<ToyController>();
    co_await Play(*_toy);

    animator->SetTrigger(_hideToyTrigger);
    co_await Engine::Reached(animator, _waitForToyStateHidden);
    Remove(object);
    // Released after the spawned toy is removed, so that the two are not seen together.
    toyInHand.Release();
    co_await Complete();
}

Core::Token ActivityActionPlayWithPet::HideToyAtRest() const
{
    const auto place = GetPlaces().FindTransform(_toyAtRest);
    // Without a resting toy there is nothing to hide or to bring back, hence the empty token.
    if (!place)
        return {};
    place->GetObject().SetActive(false);
    return Core::Token([place] {
        // The place may have been destroyed while the token was held.
        if (place)
            place->GetObject().SetActive(true);
    });
}

Engine::Routine ActivityActionPlayWithPet::Play(ToyController& toy)
{
    SpawnHint();
    SpawnBar();
    ShowHint();
    // Subscribed before `Present` is awaited, so that no movement during the play goes unreported.
    toy.Progressed.Add(this, &ActivityActionPlayWithPet::OnToyProgress);
    toy.TransformStarted.Add(this, &ActivityActionPlayWithPet::HideHint);
    toy.TransformFinished.Add(this, &ActivityActionPlayWithPet::ShowHint);
    co_await toy.Present();

    // Unsubscribed before hint and bar are put away: the player may still be dragging, and a late
    // event would call up the hint again.
    toy.Progressed.Remove(this, &ActivityActionPlayWithPet::OnToyProgress);
    toy.TransformStarted.Remove(this, &ActivityActionPlayWithPet::HideHint);
    toy.TransformFinished.Remove(this, &ActivityActionPlayWithPet::ShowHint);
    co_await Hint.PutAway();
    co_await Bar.PutAway();
}

void ActivityActionPlayWithPet::OnToyProgress(float progress)
{
    // The value is passed on as reported, so the last one can lie slightly above 1.
    _playProgress->SetValue(progress);
    Bar.SetValue(progress);
    // Fires for every report that counts, not once per swing.
    GetPetAnimator().SetTrigger(_petAnimatorReactParamName);
}

void ActivityActionPlayWithPet::ShowHint() { Hint.PointAt(_toy->GetTransform()); }

}

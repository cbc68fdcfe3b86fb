/*
 * Plays one punch as a single routine: a hidden wait, the flight out, the hit, and the flight
 * back, after which the object is disposed of. Events mark each stage, so that sounds and the
 * release of strikes can follow the glove without knowing its timing.
 */
#include "match3/specials/boosters/BoxGloveAnimationPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/PlayToEnd.h"
#include "engine/animation/Tween.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BoxGloveAnimationPresenter);

void BoxGloveAnimationPresenter::Describe(Engine::TypeBuilder<BoxGloveAnimationPresenter>& type)
{
    type.Field("_onAnimation", &BoxGloveAnimationPresenter::_onAnimation)
        .Field("_hitAnimation", &BoxGloveAnimationPresenter::_hitAnimation)
        .Field("_offAnimation", &BoxGloveAnimationPresenter::_offAnimation)
        .Field("_hitEffectPrefab", &BoxGloveAnimationPresenter::_hitEffectPrefab)
        .Field("_body", &BoxGloveAnimationPresenter::_body);
}

void BoxGloveAnimationPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

void BoxGloveAnimationPresenter::PlayAnimation(Engine::Vector3 to, float delay) { Start(Punch(to, delay)); }

Engine::Routine BoxGloveAnimationPresenter::Punch(Engine::Vector3 to, float delay)
{
    // Read before the first move, as the glove returns to this point at the end.
    const auto start = GetTransform().GetPosition();
    const auto player = GetObject().Get<Engine::ClipPlayer>();
    // Hidden through the delay; OnFlightStarted shows it again.
    _body->SetActive(false);
    // The flight lasts as long as its clip, whatever the distance: a clip of 0.4 seconds gives a
    // flight of 0.4 over two cells or eight.
    co_await Engine::Finished(Engine::Tweens::Move(GetTransform(), to, player->Find(_onAnimation)->GetLength())
            .SetEasing(Engine::Easing::Kind::OutQuad)
            .SetDelay(delay, { this, &BoxGloveAnimationPresenter::OnFlightStarted })
            .WhenStepped({ this, &BoxGloveAnimationPresenter::OnFlying }));

    _instantiator->Instantiate(*_hitEffectPrefab, to);
    AnimationHitStarted.Raise();
    co_await Engine::PlayToEnd(player, _hitAnimation);

    player->Play(_offAnimation);
    AnimationOffStarted.Raise();
    co_await Engine::Finished(Engine::Tweens::Move(GetTransform(), start, player->Find(_offAnimation)->GetLength())
            .SetEasing(Engine::Easing::Kind::InQuad));
    // Raised before the disposal, while listeners can still reach the glove.
    AnimationFinished.Raise();
    _instantiator->DisposeGameObject(GetObject());
}

void BoxGloveAnimationPresenter::OnFlightStarted()
{
    _body->SetActive(true);
    GetObject().Get<Engine::ClipPlayer>()->Play(_onAnimation);
    AnimationOnStarted.Raise();
}

// Sends FlightDirection as it is at that moment, so it has to be set before the flight begins.
void BoxGloveAnimationPresenter::OnFlying() { AnimationUpdated.Raise(GetTransform().GetPosition(), FlightDirection); }

}

/*
 * Plays the training as a chain of routines, each awaited by the one before: a random choice of
 * tricks is shown and taught one by one, then the player drags a cookie to the pet. The tricks'
 * elements and their pictures in the row are matched by index. The cookie part is a loop that
 * looks once a frame at whether the cookie is held, left somewhere or back at home.
 */
#include "game/care/train/ActivityActionPetTraining.h"

#include "core/app/di/Instantiator.h"
#include "core/util/RandomUtils.h"
#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Tween.h"
#include "engine/input/DragGesture.h"
#include "engine/ui/CanvasGroup.h"
#include "game/care/train/TrainingUiElement.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionPetTraining);

static constexpr size_t TaughtTricks = 3;

void ActivityActionPetTraining::Describe(Engine::TypeBuilder<ActivityActionPetTraining>& type)
{
    type.Base<CareStep>()
        .Field("trainingsElements", &ActivityActionPetTraining::_trainingElements)
        .Field("trainingElementsUIparent", &ActivityActionPetTraining::_trainingElementsUiParent)
        .Field("cookie", &ActivityActionPetTraining::_cookie)
        .Field("cookieTarget", &ActivityActionPetTraining::_cookieTarget)
        .Field("cookieDistance", &ActivityActionPetTraining::_cookieDistance);
}

Engine::Routine ActivityActionPetTraining::ActionRoutine()
{
    Engine::Log::Information("Training.Started");
    GetPetAnimator().SetTrigger("Training_Start");
    co_await Train();
    co_await GiveCookie();
    co_await Engine::Seconds(1);
    Engine::Log::Information("Training.Finished");
}

Engine::Routine ActivityActionPetTraining::Train()
{
    // Shuffles the field itself, so the first three are a random choice and keep their places for
    // both loops below.
    Core::RandomUtils::Shuffle(_trainingElements);
    auto& parent = _trainingElementsUiParent->GetObject();
    std::vector<Engine::Ref<TrainingUiElement>> shown;
    // With fewer than three elements `at` throws here, before a trick is taught.
    for (size_t i = 0; i < TaughtTricks; ++i)
        shown.push_back(GetInstantiator()
                .Instantiate(_trainingElements.at(i).GetUiElementTemplate(), &parent, Engine::Placement::KeepLocal)
                .Get<TrainingUiElement>());
    // Swipes made during the fade count for nothing, since each element begins to listen in its
    // own WaitForRightGesture.
    co_await ShowTricks();
    for (size_t i = 0; i < TaughtTricks; ++i)
        co_await _trainingElements[i].WaitForRightGesture(GetPetAnimator(), shown[i]);
    parent.SetActive(false);
    for (const auto& element : shown)
        Remove(element->GetObject());
}

Engine::Routine ActivityActionPetTraining::ShowTricks()
{
    constexpr float FadeSeconds = 0.5f;
    _trainingElementsUiParent->GetObject().SetActive(true);
    for (float time = 0; time < FadeSeconds; time += Engine::Clock::GetDelta()) {
        _trainingElementsUiParent->SetAlpha(time / FadeSeconds);
        co_await Engine::NextFrame();
    }
    // The loop ends before it sets a full alpha: with frames of 0.2 seconds it sets 0, 0.4 and
    // 0.8.
    _trainingElementsUiParent->SetAlpha(1);
}

Engine::Routine ActivityActionPetTraining::GiveCookie()
{
    // About 0.32 units from home. Below that the cookie counts as being back, and the hint may
    // point at it.
    constexpr float NearHome = 0.1f; // squared
    _cookie->GetObject().SetActive(true);
    _cookieTarget->GetObject().SetActive(true);
    GetPetAnimator().SetTrigger("Training_wait_eat");
    const auto home = _cookie->GetTransform().GetPosition();
    SpawnHint();
    // Tested while the cookie is held too, so it is eaten as soon as it is near enough, without
    // being let go. Both sides are squared: a limit of 0.25 means half a unit.
    while (GetCookieDistanceTo(_cookieTarget->GetPosition()) >= _cookieDistance) {
        if (_cookie->GetPointer())
            HideHint();
        else if (GetCookieDistanceTo(home) >= NearHome)
            co_await LetGlide(home);
        else
            Hint.PointAt(_cookie->GetTransform());
        // Gives the frame back on each turn; without it the loop would spin within one frame while
        // the cookie is held or rests at home.
        co_await Engine::NextFrame();
    }
    GetPetAnimator().SetTrigger("Training_eat");
    _cookie->GetObject().SetActive(false);
    _cookieTarget->GetObject().SetActive(false);
    co_await Hint.PutAway();
}

/// The player may catch it on its way.
Engine::Routine ActivityActionPetTraining::LetGlide(Engine::Vector3 home)
{
    auto glide = Engine::Tweens::Move(_cookie->GetTransform(), home, 1).SetEasing(Engine::Easing::Kind::OutQuad);
    // Ends at the home position or as soon as a finger takes the cookie, whichever comes first.
    co_await Engine::Until([&] { return !glide.IsRunning() || _cookie->GetPointer(); });
    // A glide still running would pull the cookie home against the finger that has caught it.
    glide.Cancel();
}

float ActivityActionPetTraining::GetCookieDistanceTo(Engine::Vector3 place) const
{
    const auto way = place - _cookie->GetTransform().GetPosition();
    return Dot(way, way);
}

}

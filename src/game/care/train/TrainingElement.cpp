/*
 * Teaches one trick by comparing the player's swipes with a row of sides. A handler on the
 * pointers stores the angle of each swipe that is long enough, and the routine waits for that
 * angle, judges it, and goes on or starts over. Animations of the pet and the marks on the trick's
 * picture follow from the result.
 */
#include "game/care/train/TrainingElement.h"

#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/input/Pointers.h"
#include "game/care/train/TrainingUiElement.h"

#include <optional>
#include <utility>

namespace Morvane::Game {

void TrainingElement::Describe(Engine::TypeBuilder<TrainingElement>& type)
{
    type.Field("uiElementTemplate", &TrainingElement::_uiElementTemplate)
        .Field("swipeSides", &TrainingElement::_swipeSides)
        .Field("tutorialHands", &TrainingElement::_tutorialHands)
        .Field("succesAnimationTrigger", &TrainingElement::_successAnimationTrigger)
        .Field("failAnimationTrigger", &TrainingElement::_failAnimationTrigger)
        .Field("minDistanceForSwipe", &TrainingElement::_minDistanceForSwipe);
}

Engine::Routine TrainingElement::WaitForRightGesture(
    Engine::Ref<Engine::Animator> pet, Engine::Ref<TrainingUiElement> uiElement) const
{
    constexpr float PauseSeconds = 0.5f;
    std::optional<float> swipe; // its angle; a quick player's next one waits here for the end of the pause
    // The handler writes to a local of this routine by reference, so it must not outlast the
    // routine.
    const auto listening =
        Engine::World::Current().GetSystem<Engine::Pointers>().WorldReleased.Add([&](const Engine::Pointer& released) {
            // A movement that is too short is no mistake, and leaves a waiting swipe as it is. Of
            // several long ones the last counts.
            if (const auto angle = SwipeSideUtils::GetAngle(released, _minDistanceForSwipe))
                swipe = angle;
        });

    uiElement->SetSelected(true);
    // The body moves the index: one on after a right swipe, back to 0 after a wrong one. There
    // must be a hand for each side, and an empty row succeeds at once.
    for (size_t i = 0; i < _swipeSides.size();) {
        _tutorialHands[i]->SetActive(true);
        co_await Engine::Until([&] { return swipe.has_value(); });
        _tutorialHands[i]->SetActive(false);
        // Takes the swipe out as it is judged; if it stayed, the next wait would end at once and
        // judge it again for the next side.
        if (SwipeSideUtils::IsRightAngle(*std::exchange(swipe, {}), _swipeSides[i])) {
            Engine::Log::Information("Training.ElementStepSuccessed");
            ++i;
            co_await Engine::Seconds(PauseSeconds);
        } else {
            pet->SetTrigger(_failAnimationTrigger);
            Engine::Log::Information("Training.ElementStepFailed");
            i = 0;
            co_await Engine::Seconds(PauseSeconds);
            swipe.reset(); // the player was still about the old row
        }
    }
    pet->SetTrigger(_successAnimationTrigger);
    uiElement->SetSelected(false);
    uiElement->SetPassed();
    Engine::Log::Information("Training.ElementSuccess");
    // Swipes made in this pause end with the routine and do not reach the next trick.
    co_await Engine::Seconds(PauseSeconds);
}

}

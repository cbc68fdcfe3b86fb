/*
 * Cuts an ingredient by animation, piece by piece, and then sends its slices flying to the
 * blender. While it is being cut the animator controls the look; for the flight it is switched off
 * and tweens move the slices instead. The blender is asked to take the ingredient in while the
 * last slices are still in the air.
 */
#include "game/care/food/PrepareFoodIngredientController.h"

#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Tween.h"
#include "game/care/food/PrepareFoodBlenderController.h"

namespace Morvane::Game {

REGISTER_TYPE(PrepareFoodIngredientController);

void PrepareFoodIngredientController::Describe(Engine::TypeBuilder<PrepareFoodIngredientController>& type)
{
    type.Field("_animator", &PrepareFoodIngredientController::_animator)
        .Field("_slicingStartLocators", &PrepareFoodIngredientController::_slicingStartLocators)
        .Field("_slices", &PrepareFoodIngredientController::_slices)
        .Field("_blenderIngredient", &PrepareFoodIngredientController::_blenderIngredient)
        .Field("_flightEasing", &PrepareFoodIngredientController::_flightEasing)
        .Field("_sliceFlightTime", &PrepareFoodIngredientController::_sliceFlightTime)
        .Field("_sliceStartFlightOffsetTimer", &PrepareFoodIngredientController::_sliceStartFlightOffsetTimer)
        .Field("_shownAnimStateName", &PrepareFoodIngredientController::_shownAnimStateName)
        .Field("_cutAnimTriggerName", &PrepareFoodIngredientController::_cutAnimTriggerName)
        .Field("_movingAudioSystemPlayer", &PrepareFoodIngredientController::_movingAudioSystemPlayer);
}

void PrepareFoodIngredientController::SlicePiece(int pieceIndex)
{
    // The number counts down: with three cutting places the knife passes 3, 2 and 1, which gives
    // Cut_3, Cut_2 and Cut_1 with the default prefix.
    _animator->SetTrigger(_cutAnimTriggerName + std::to_string(pieceIndex));
}

Engine::Routine PrepareFoodIngredientController::MoveToBlender(Engine::Ref<PrepareFoodBlenderController> blender)
{
    _animator->SetEnabled(false); // it must not hold the pieces
    _movingAudioSystemPlayer->Play();
    Engine::Tween last;
    for (const auto& slice : _slices) {
        auto& piece = slice->GetTransform();
        last = Engine::Tweens::MoveTo(piece, blender->GetIngredientIntakePoint(), _sliceFlightTime)
                   .SetEasing(_flightEasing);
        Engine::Tweens::Scale(piece, {}, _sliceFlightTime).SetEasing(_flightEasing);
        // Staggers the starts. With the defaults, three slices leave at 0, 0.1 and 0.2 seconds,
        // and the last one arrives at about 1.2.
        co_await Engine::Seconds(_sliceStartFlightOffsetTimer);
    }
    co_await blender->PlaceIngredient(*this);
    // Waiting for the last flight is enough, because all take equally long and the others began
    // earlier.
    co_await Engine::Finished(last);
}

}

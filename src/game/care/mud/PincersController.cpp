/*
 * Moves the pincers through the three phases of removing a piece, each a pair of tweens for
 * position and rotation. Both tweens of a pair last equally long, so only the movement is awaited.
 * The piece is made a child of the pincers when they reach it, and needs no handling of its own in
 * the later phases.
 */
#include "game/care/mud/PincersController.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/animation/Tween.h"

namespace Morvane::Game {

REGISTER_TYPE(PincersController);

void PincersController::Describe(Engine::TypeBuilder<PincersController>& type)
{
    type.Base<CareTool>()
        .Field("_pincers", &PincersController::_pincers)
        .Field("_disposalPlace", &PincersController::_disposalPlace)
        .Field("_isPincersOpenAnimatorParamName", &PincersController::_isPincersOpenAnimatorParamName)
        .Field("_magnetDuration", &PincersController::_magnetDuration)
        .Field("_removalOffset", &PincersController::_removalOffset)
        .Field("_removalDuration", &PincersController::_removalDuration)
        .Field("_removalEase", &PincersController::_removalEase)
        .Field("_disposeDuration", &PincersController::_disposeDuration)
        .Field("_furEjectTemplate", &PincersController::_furEjectTemplate);
}

void PincersController::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_instantiator); }

Engine::Routine PincersController::Magnet(Engine::Ref<Engine::Transform> piece)
{
    Engine::Tweens::Rotate(*_pincers, piece->GetRotation(), _magnetDuration);
    co_await Engine::Finished(
        Engine::Tweens::MoveTo(*_pincers, piece, _magnetDuration).SetEasing(Engine::Easing::Kind::InOutQuad));
    // The piece may have been destroyed during the flight, so it is checked again before it is
    // attached.
    if (piece)
        piece->GetObject().SetParent(&_pincers->GetObject());
    SetOpen(false);
}

Engine::Routine PincersController::RemoveMud()
{
    const Engine::Ref hair = _instantiator->Instantiate(*_furEjectTemplate, _pincers->GetPosition(), &GetObject());
    // Half a turn about the pincers' long axis, as their handles point up.
    const auto twist = Engine::Quaternion::AroundAxis({ 0, 1, 0 }, 180);
    Engine::Tweens::RotateLocally(*_pincers, _pincers->GetLocalRotation() * twist, _removalDuration);
    co_await Engine::Finished(
        Engine::Tweens::Move(*_pincers, _pincers->GetMatrix().Point(_removalOffset), _removalDuration)
            .SetEasing(_removalEase));
    // The fur effect lasts just as long as the pull and is created anew for each piece.
    _instantiator->DisposeGameObject(hair);
}

Engine::Routine PincersController::FlightToDisposal()
{
    Engine::Tweens::Rotate(*_pincers, {}, _disposeDuration);
    co_await Engine::Finished(Engine::Tweens::Move(*_pincers, _disposalPlace->GetPosition(), _disposeDuration)
            .SetEasing(Engine::Easing::Kind::InOutQuad));
    // They open only on arrival, and stay open for the next `Magnet`, which closes them.
    SetOpen(true);
}

void PincersController::SetOpen(bool isOpen) { GetAnimator().SetBool(_isPincersOpenAnimatorParamName, isOpen); }

}

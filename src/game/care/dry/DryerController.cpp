/*
 * Lets presses anywhere drive a dryer, with its animator as the clock. Show freezes the animator
 * and starts listening; Blow then switches animator, pet, air and sound together, so the dryer
 * moves along its way just while it blows. PutDown must come before Hide, which sets the animator
 * running again.
 */
#include "game/care/dry/DryerController.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/graphics/ParticleSystem.h"
#include "engine/input/Pointers.h"
#include "game/pet/PetController.h"
#include "game/pet/PetManager.h"

namespace Morvane::Game {

REGISTER_TYPE(DryerController);

namespace {

    Engine::Pointers& GetPointers() { return Engine::World::Current().GetSystem<Engine::Pointers>(); }

}

void DryerController::Describe(Engine::TypeBuilder<DryerController>& type)
{
    type.Base<CareTool>()
        .Field("_dryingStateBoolName", &DryerController::_dryingStateBoolName)
        .Field("_airFlow", &DryerController::_airFlow)
        .Field("_audioSystemPlayer", &DryerController::_audioSystemPlayer);
}

void DryerController::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_petManager); }

// Taken once, so a pet that becomes current later is not the one animated.
void DryerController::Init() { _petAnimator = _petManager->GetCurrentPet()->GetAnimator(); }

float DryerController::GetProgress() const { return GetAnimator().GetNormalizedTime(); }

Engine::Routine DryerController::Show()
{
    co_await CareTool::Show();
    GetAnimator().SetSpeed(0);
    // Added after the base class has shown the dryer, so that presses during its entrance do
    // nothing.
    GetPointers().WorldPressed.Add(this, &DryerController::OnPressed);
    GetPointers().Released.Add(this, &DryerController::OnReleased);
}

void DryerController::PutDown()
{
    EndListening();
    // May run twice, from the step and from OnDisabled; the second time nothing is left to stop.
    // TapFinished is not raised here, so no hint comes back.
    if (_isBlowing)
        Blow(false);
}

Engine::Routine DryerController::Hide()
{
    // Blow(false) left the speed at 0, at which whatever the base class plays on this animator
    // would stand still.
    GetAnimator().SetSpeed(1);
    co_await CareTool::Hide();
}

void DryerController::OnUpdate()
{
    if (_isBlowing)
        Progressed.Raise();
}

void DryerController::OnPressed()
{
    if (_isBlowing)
        return;
    Blow(true);
    TapStarted.Raise();
}

void DryerController::OnReleased()
{
    // With two fingers down, lifting one keeps it blowing; the last one stops it.
    if (!_isBlowing || GetPointers().IsAnyPressed())
        return;
    Blow(false);
    TapFinished.Raise();
}

void DryerController::Blow(bool isBlowing)
{
    _isBlowing = isBlowing;
    if (_petAnimator)
        _petAnimator->SetBool(_dryingStateBoolName, isBlowing);
    GetAnimator().SetSpeed(isBlowing ? 1 : 0);
    isBlowing ? _airFlow->Play() : _airFlow->Stop();
    isBlowing ? _audioSystemPlayer->Play() : _audioSystemPlayer->Stop();
}

}

/*
 * Turns the dragging of a comb into progress while its teeth are over the pet's skin. Each move
 * casts the teeth's position against the skin of the current pet; a hit gives sound, a tuft of
 * hair and a Progressed event, a miss just silence.
 */
#include "game/care/comb/CombController.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Tween.h"
#include "engine/graphics/ParticleSystem.h"
#include "game/pet/PetController.h"
#include "game/pet/PetManager.h"

namespace Morvane::Game {

REGISTER_TYPE(CombController);

void CombController::Describe(Engine::TypeBuilder<CombController>& type)
{
    type.Base<DraggedTool>()
        .Field("_comb", &CombController::_comb)
        .Field("_furParticles", &CombController::_furParticles)
        .Field("_audioSystemPlayer", &CombController::_audioSystemPlayer)
        .Field("_progressSpeed", &CombController::_progressSpeed)
        .Field("_hidingTime", &CombController::_hidingTime);
}

void CombController::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_petManager); }

void CombController::OnTransform()
{
    const auto& skin = _petManager->GetCurrentPet()->GetBody().GetSkinnedMeshHelper();
    if (!skin.Cast(_comb->GetPosition().Flat())) {
        _audioSystemPlayer->Stop();
        return;
    }
    _audioSystemPlayer->Play();
    _furParticles->Emit(1);
    // Progress follows the distance dragged, not time: a move of 2 at a speed of 0.05 raises 0.1.
    Progressed.Raise(GetGesture().GetDelta().Length() * _progressSpeed);
}

Engine::Routine CombController::Hide()
{
    // Glides back to its local origin first, and the base class hides it after that.
    co_await Engine::Finished(Engine::Tweens::MoveLocally(GetUiTransformTarget(), {}, _hidingTime));
    co_await DraggedTool::Hide();
}

}

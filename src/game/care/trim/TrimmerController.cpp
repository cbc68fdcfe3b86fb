/*
 * Ties the trimmer's work to the tool's life: the Trimmer is switched on when the tool has been
 * shown and off when it is put down. Its started and finished events, subscribed to on waking, set
 * one animator flag to true and back to false.
 */
#include "game/care/trim/TrimmerController.h"

#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "game/care/trim/Trimmer.h"

namespace Morvane::Game {

REGISTER_TYPE(TrimmerController);

void TrimmerController::Describe(Engine::TypeBuilder<TrimmerController>& type)
{
    type.Base<DraggedTool>()
        .Field("_trimmer", &TrimmerController::_trimmer)
        .Field("_isTrimmingParamName", &TrimmerController::_isTrimmingParamName);
}

void TrimmerController::OnWake()
{
    _trimmer->TrimmingStarted.Add(this, &TrimmerController::OnTrimmingStarted);
    _trimmer->TrimmingFinished.Add(this, &TrimmerController::OnTrimmingFinished);
}

Engine::Routine TrimmerController::Show()
{
    co_await DraggedTool::Show();
    // Comes after the wait, so nothing can be trimmed while the tool is still coming into view.
    _trimmer->Activate();
}

void TrimmerController::PutDown()
{
    DraggedTool::PutDown();
    _trimmer->SetEnabled(false);
}

void TrimmerController::OnTrimmingStarted() { GetAnimator().SetBool(_isTrimmingParamName, true); }

void TrimmerController::OnTrimmingFinished() { GetAnimator().SetBool(_isTrimmingParamName, false); }

}

/*
 * Stands for one look on offer, and shows through two animator triggers whether it is the chosen
 * one. DecorationController sets the skin id, then the active state; a press goes back to it, and
 * it calls SetActive on each button in turn.
 */
#include "game/rooms/decorations/DecorationSkinButtonController.h"

#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "game/rooms/decorations/DecorationController.h"

namespace Morvane::Game {

REGISTER_TYPE(DecorationSkinButtonController);

void DecorationSkinButtonController::Describe(Engine::TypeBuilder<DecorationSkinButtonController>& type)
{
    type.Field("_highlightOffTrigger", &DecorationSkinButtonController::_highlightOffTrigger)
        .Field("_highlightOnTrigger", &DecorationSkinButtonController::_highlightOnTrigger)
        .Operation("SelectSkin", &DecorationSkinButtonController::SelectSkin);
}

void DecorationSkinButtonController::SetDecoration(
    DecorationController& decoration, Engine::AssetRef<DecorationSkinId> skin)
{
    _decorationController = decoration;
    _decorationSkinId = std::move(skin);
}

void DecorationSkinButtonController::SetActive(bool isActive)
{
    _isActive = isActive;
    const auto animator = GetObject().Get<Engine::Animator>();
    // A trigger can stay pending until the animator uses it, so the opposite one is dropped first;
    // otherwise a quick change could play both.
    animator->ResetTrigger(isActive ? _highlightOffTrigger : _highlightOnTrigger);
    animator->SetTrigger(isActive ? _highlightOnTrigger : _highlightOffTrigger);
}

void DecorationSkinButtonController::SelectSkin() { _decorationController->SelectSkin(*this); }

}

/*
 * Turns two UI events of the level failure handler into popups. The popup for running out of moves
 * arrives with its event, along with the offer and the handler for the purchase result; the
 * debriefing popup is a field of this class and can be preloaded. InjectDependencies has to run
 * before Init and Preload, as both use the references it resolves.
 */
#include "game/ui/level/LevelFailureHandlerPopupsDelegate.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/popups/PopupSystem.h"
#include "core/state/items/ProductPackInstance.h"
#include "engine/TypeBuilder.h"
#include "game/ui/level/OutOfMovesPopup.h"
#include "match3/levels/completion/failure/LevelFailureHandler.h"

namespace Morvane::Game {

REGISTER_TYPE(LevelFailureHandlerPopupsDelegate);

void LevelFailureHandlerPopupsDelegate::Describe(Engine::TypeBuilder<LevelFailureHandlerPopupsDelegate>& type)
{
    type.Field("_debriefingPopup", &LevelFailureHandlerPopupsDelegate::_debriefingPopup);
}

void LevelFailureHandlerPopupsDelegate::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_popupSystem, _levelFailureHandler);
}

void LevelFailureHandlerPopupsDelegate::Init()
{
    _levelFailureHandler->OnOutOfMovesUI.Add(this, &LevelFailureHandlerPopupsDelegate::ShowOutOfMoves);
    _levelFailureHandler->OnDebriefingUI.Add(this, &LevelFailureHandlerPopupsDelegate::ShowDebriefing);
}

// Only the debriefing can be preloaded here: the out-of-moves popup is not known until its event
// names it.
Core::AsyncProcess LevelFailureHandlerPopupsDelegate::Preload() { return _popupSystem->PreloadPopup(_debriefingPopup); }

void LevelFailureHandlerPopupsDelegate::ShowOutOfMoves(
    const Core::SceneReferenceRef& popup, Core::ProductPackInstance& offer, const Engine::Handler<bool>& purchaseResult)
{
    const auto args = std::make_shared<OutOfMovesPopup::Args>();
    args->ProductPackInstance = offer;
    args->PurchaseResultCallback = purchaseResult;
    _popupSystem->Show(popup, args);
}

void LevelFailureHandlerPopupsDelegate::ShowDebriefing() { _popupSystem->Show(_debriefingPopup); }

}

/*
 * Keeps a button over its decoration and, when pressed, starts the choice of another look.
 * DecorationController creates it and calls SetDecoration, which has to come before Decorate.
 * Decorate sets the occasion, then hands the routine to DecorationsManager to run.
 */
#include "game/rooms/decorations/DecorationIndicatorController.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/widgets/UIUtils.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "game/rooms/decorations/DecorationController.h"
#include "game/rooms/decorations/DecorationsManager.h"

namespace Morvane::Game {

REGISTER_TYPE(DecorationIndicatorController);

void DecorationIndicatorController::Describe(Engine::TypeBuilder<DecorationIndicatorController>& type)
{
    type.Field("_decorationMode", &DecorationIndicatorController::_decorationMode)
        .Field("_decoratingTypeVariable", &DecorationIndicatorController::_decoratingTypeVariable)
        .Field("_decoratingTypeId", &DecorationIndicatorController::_decoratingTypeId)
        .Operation("Decorate", &DecorationIndicatorController::Decorate);
}

void DecorationIndicatorController::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_decorationsManager, _dataVariablesManager);
}

void DecorationIndicatorController::OnLateUpdate()
{
    // There is nothing to follow until SetDecoration has been called.
    if (_decorationController)
        Core::UIUtils::PlaceOver(GetTransform(), _decorationController->GetIndicatorTransform()->GetPosition());
}

void DecorationIndicatorController::SetDecoration(DecorationController& decoration)
{
    _decorationController = decoration;
}

void DecorationIndicatorController::Decorate()
{
    // Set before the routine starts, because the decoration reads the occasion to see which looks
    // to offer, and clears it at the end.
    _dataVariablesManager->GetVariableShared<Engine::AssetRef<DecoratingTypeId>>(_decoratingTypeVariable)
        ->SetValue(_decoratingTypeId);
    // The indicator itself may go meanwhile.
    _decorationsManager->Start(_decorationController->Decorate(_decorationMode, DecorationController::Saving::AtOnce));
}

}

/*
 * Forwards two operations, registered by name with the type builder, to the level failure handler,
 * which does the work and holds the state.
 */
#include "match3/levels/completion/failure/LevelFailureHandlerActions.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/completion/failure/LevelFailureHandler.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelFailureHandlerActions);

void LevelFailureHandlerActions::Describe(Engine::TypeBuilder<LevelFailureHandlerActions>& type)
{
    // The strings are the names under which the operations are registered, so whatever is bound by
    // name depends on them.
    type.Operation("ShowGridHighlightView", &LevelFailureHandlerActions::ShowGridHighlightView)
        .Operation("ExitOutOfMovesPopup", &LevelFailureHandlerActions::ExitOutOfMovesPopup);
}

void LevelFailureHandlerActions::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_levelFailureHandler);
}

void LevelFailureHandlerActions::ShowGridHighlightView() { _levelFailureHandler->ActivateGridView(); }
void LevelFailureHandlerActions::ExitOutOfMovesPopup() { _levelFailureHandler->ExitOutOfMovesPopup(); }

}

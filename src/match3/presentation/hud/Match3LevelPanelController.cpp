/*
 * Switches its own object on at Init and off when LevelFailureSystem raises LevelFailed; nothing
 * here switches it on again.
 */
#include "match3/presentation/hud/Match3LevelPanelController.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/completion/failure/LevelFailureSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(Match3LevelPanelController);

void Match3LevelPanelController::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_failureSystem);
}

void Match3LevelPanelController::Init()
{
    GetObject().SetActive(true);
    // Init uses the injected system at once, so injection has to come first.
    _failureSystem->LevelFailed.Add(this, &Match3LevelPanelController::OnLevelFailed);
}

void Match3LevelPanelController::OnLevelFailed() { GetObject().SetActive(false); }

}

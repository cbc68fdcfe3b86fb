/*
 * Lets the first initiator that starts do its loading, while later ones do nothing until Reset.
 * They share one static flag, whichever class they are of. One class loads a scene through the
 * loading system, the other activates a root directly.
 */
#include "core/app/start/SceneLoadingInitiator.h"

#include "core/app/di/ProjectContext.h"
#include "core/app/scenes/LoadingSystem.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(SingleSceneLoadingInitiator);
REGISTER_TYPE(SceneRootActivationInitiator);

void BaseSceneLoadingInitiator::OnStart()
{
    // The flag is cleared before the loading begins, so an initiator that starts in the meantime
    // already finds it false.
    if (std::exchange(_isEnabled, false))
        StartLoading();
}

void SingleSceneLoadingInitiator::Describe(Engine::TypeBuilder<SingleSceneLoadingInitiator>& type)
{
    type.Field("_sceneToLoad", &SingleSceneLoadingInitiator::_sceneToLoad);
}

void SingleSceneLoadingInitiator::StartLoading()
{
    // Asked of the project's container at this moment, as this class takes no injection.
    const auto loadingSystem = ProjectContext::GetInstance().GetContainer().Resolve<LoadingSystem>();
    loadingSystem->LoadSceneSingle(_sceneToLoad->GetScenePath(), LoadingScreenType::None);
}

void SceneRootActivationInitiator::Describe(Engine::TypeBuilder<SceneRootActivationInitiator>& type)
{
    type.Field("_sceneRoot", &SceneRootActivationInitiator::_sceneRoot);
}

}

/*
 * Binds the scene's context id and the transform of its Main root as the default parent. The
 * Context root stands in where there is no Main one, and a scene with neither throws, which ends
 * the installation.
 */
#include "core/app/di/BaseSceneInstaller.h"

#include "core/app/di/Context.h"
#include "core/app/di/ContextId.h"
#include "core/app/scenes/SceneRoot.h"
#include "engine/Scene.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(BaseSceneInstaller);

void BaseSceneInstaller::InstallBindings(Context& context)
{
    const auto& scene = *GetObject().GetScene();
    context.GetContainer().Bind(ContextId::ForScene(scene.GetName()));

    auto root = SceneRoot::Find(scene, SceneRootType::Main);
    if (!root)
        root = SceneRoot::Find(scene, SceneRootType::Context);
    if (!root)
        throw Engine::InvalidOperationError("Can't find any scene root on scene '" + scene.GetName() + "'");
    context.GetContainer().Bind(root->GetTransform(), Instantiator::DefaultParentId);
}

}

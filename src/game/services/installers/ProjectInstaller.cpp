/*
 * Binds the services for loading, low memory and saves, together with the context's id and its
 * default parent transform. Unlike the scene installers it calls no base InstallBindings, and it
 * makes several of the objects itself. The save manager comes from a field and is shared by the
 * container and the save conversion system.
 */
#include "game/services/installers/ProjectInstaller.h"

#include "core/app/di/Context.h"
#include "core/app/di/ContextId.h"
#include "core/app/scenes/LoadingSystem.h"
#include "core/app/screens/LoadingPresenter.h"
#include "core/app/screens/LoadingScreenLockHelper.h"
#include "core/app/services/LowMemoryNotificationSystem.h"
#include "core/state/JsonNodeSerializer.h"
#include "core/state/saves/SaveConversionSystem.h"
#include "core/state/saves/SaveGroup.h"
#include "core/state/saves/SaveManager.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"
#include "game/services/saves/ConvertersFactory.h"

namespace Morvane::Game {

REGISTER_TYPE(ProjectInstaller);

void ProjectInstaller::Describe(Engine::TypeBuilder<ProjectInstaller>& type)
{
    type.Field("_saveManager", &ProjectInstaller::_saveManager);
}

void ProjectInstaller::InstallBindings(Core::Context& context)
{
    auto& container = context.GetContainer();
    container.Bind(std::make_shared<Core::ContextId>("ProjectContext"));
    container.Bind(GetTransform(), Core::Instantiator::DefaultParentId);
    // One serializer gets two keys, its class and its interface, so both ways of asking lead to
    // the same object.
    const auto serializer = std::make_shared<Core::JsonNodeSerializer>();
    container.Bind(serializer);
    container.Bind<Core::INodeSerializer>(serializer);
    context.BindSceneComponents<Core::LoadingPrioritySystem, Core::LoadingSystem, Core::LoadingPresenter,
        Core::LoadingScreenLockHelper, Core::LowMemoryNotificationSystem>();
    container.Bind(_saveManager);
    context.BindSceneComponents<Core::SaveGroup, Core::DataVariablesManager>();
    // The factory itself is not bound; it is only handed to the conversion system.
    const auto converters = std::make_shared<ConvertersFactory>();
    container.Bind(std::make_shared<Core::SaveConversionSystem>(_saveManager, converters));
}

}

/*
 * Lets one opener show different popups by platform. Action calls the inherited ShowPopup, and
 * GetPopupScene supplies the scene by asking the shared asset for the entry of the running
 * platform.
 */
#include "game/ui/navigation/ShowPopupActionPlatformDepends.h"

#include "core/app/services/PlatformUtils.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(SceneReferencePlatformFactory);
REGISTER_TYPE(ShowPopupActionPlatformDepends);

void SceneReferencePlatformFactory::Describe(Engine::TypeBuilder<SceneReferencePlatformFactory>& type)
{
    type.Field("_default", &SceneReferencePlatformFactory::_default)
        .Field("_sceneReferenceMap", &SceneReferencePlatformFactory::_sceneReferenceMap);
}

const Core::SceneReferenceRef& SceneReferencePlatformFactory::GetSceneReference(Core::Platform platform) const
{
    // Platforms without an entry get _default, so the map needs only the exceptions. The result
    // refers into this asset and is no copy.
    const auto* scene = _sceneReferenceMap.Find(platform);
    return scene ? *scene : _default;
}

void ShowPopupActionPlatformDepends::Describe(Engine::TypeBuilder<ShowPopupActionPlatformDepends>& type)
{
    type.Base<BasePopupOpener>()
        .Field("_sceneReferencePlatformFactory", &ShowPopupActionPlatformDepends::_sceneReferencePlatformFactory)
        .Operation("Action", &ShowPopupActionPlatformDepends::Action);
}

const Core::SceneReferenceRef& ShowPopupActionPlatformDepends::GetPopupScene() const
{
    return _sceneReferencePlatformFactory->GetSceneReference(Core::PlatformUtils::GetPlatform());
}

}

#pragma once

#include "core/app/services/BuildInfo.h"
#include "core/presentation/popups/BasePopupOpener.h"
#include "core/util/KeyValueList.h"

namespace Morvane::Game {

/// Another scene for some platforms.
class SceneReferencePlatformFactory final : public Core::BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<SceneReferencePlatformFactory>& type);

    const Core::SceneReferenceRef& GetSceneReference(Core::Platform platform) const;

private:
    Core::SceneReferenceRef _default;
    Core::KeyValueList<Core::Platform, Core::SceneReferenceRef> _sceneReferenceMap;
};

/// Opens the popup that suits the platform, whenever a button or an animation asks for it.
class ShowPopupActionPlatformDepends final : public Core::BasePopupOpener {
public:
    static void Describe(Engine::TypeBuilder<ShowPopupActionPlatformDepends>& type);

    void Action() { ShowPopup(); }

private:
    const Core::SceneReferenceRef& GetPopupScene() const override;

    Engine::AssetRef<SceneReferencePlatformFactory> _sceneReferencePlatformFactory;
};

}

#include "core/app/scenes/SceneReference.h"

#include "engine/TypeBuilder.h"
#include "engine/content/AssetStore.h"

namespace Morvane::Core {

REGISTER_TYPE(SceneReference);
/// The type of a scene's file.
static const Engine::Detail::TypeRegistration<SceneReference> SceneFileRegistration("Scene");

void SceneReference::Describe(Engine::TypeBuilder<SceneReference>& type)
{
    type.Field("_scene", &SceneReference::_scene);
}

/// Content may also name a scene by its address or GUID.
void SceneReference::OnLoaded()
{
    if (!_scene.empty())
        _scene = Engine::AssetStore::Current().FindPath(_scene).value_or(_scene);
}

}

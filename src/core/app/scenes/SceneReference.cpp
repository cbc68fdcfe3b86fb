#include "core/app/scenes/SceneReference.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(SceneReference);
/// The type of a scene's file.
static const Engine::Detail::TypeRegistration<SceneReference> SceneFileRegistration("Scene");

void SceneReference::Describe(Engine::TypeBuilder<SceneReference>& type)
{
    type.Field("_scene", &SceneReference::_scene);
}

}

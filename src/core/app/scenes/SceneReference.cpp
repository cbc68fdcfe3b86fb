#include "core/app/scenes/SceneReference.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(SceneReference);

void SceneReference::Describe(Engine::TypeBuilder<SceneReference>& type)
{
    type.Field("_scene", &SceneReference::_scene);
}

}

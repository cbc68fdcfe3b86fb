/*
 * Hands the configured picture to the renderer of the same object when Init runs. Changing either
 * field later does nothing until Init runs again.
 */
#include "core/blocks/MaterialTextureSetter.h"

#include "engine/TypeBuilder.h"
#include "engine/models/ModelRenderer.h"

namespace Morvane::Core {

REGISTER_TYPE(MaterialTextureSetter);

void MaterialTextureSetter::Describe(Engine::TypeBuilder<MaterialTextureSetter>& type)
{
    type.Field("_patch", &MaterialTextureSetter::_patch).Field("_sprite", &MaterialTextureSetter::_sprite);
}

void MaterialTextureSetter::Init() { GetObject().Get<Engine::ModelRenderer>()->SetPicture(_patch, _sprite); }

}

/*
 * Picks one set of render values, that of the named part or, without a name, of the whole
 * renderer, and hands it out by reference, so what a caller writes goes straight into the
 * renderer.
 */
#include "game/pet/PetRendererMaterialController.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(PetRendererMaterialController);

void PetRendererMaterialController::Describe(Engine::TypeBuilder<PetRendererMaterialController>& type)
{
    type.Field("_renderer", &PetRendererMaterialController::_renderer)
        .Field("_part", &PetRendererMaterialController::_part);
}

Engine::RenderValues& PetRendererMaterialController::GetCurrent() const
{
    return _part.empty() ? _renderer->Values : _renderer->GetPartValues(_part);
}

}

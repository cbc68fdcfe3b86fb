/*
 * Moves one shader value of a pet between two ends and writes it to the named renderers, without
 * ever undoing progress.
 */
#include "game/care/PetLook.h"

#include "engine/TypeBuilder.h"
#include "game/pet/PetController.h"

#include <cmath>

namespace Morvane::Game {

void PetLook::Describe(Engine::TypeBuilder<PetLook>& type)
{
    type.Field("rendererNames", &PetLook::_rendererNames)
        .Field("paramName", &PetLook::_paramName)
        .Field("start", &PetLook::_start)
        .Field("final", &PetLook::_final);
}

void PetLook::Show(const PetController& pet, float part) const
{
    const float value = Engine::Lerp(_start, _final, part);
    for (const auto& name : _rendererNames) {
        auto& values = pet.GetBody().GetRenderer(name).GetCurrent();
        // From 1 to 0, a part of 0.3 gives 0.7; a renderer already at 0.5 is nearer the end and
        // keeps it.
        if (std::abs(value - _final) < std::abs(values.Get(_paramName) - _final))
            values.Set(_paramName, value);
    }
}

}

/*
 * Changes how the pet's body looks by setting named parameters on its renderers. The renderer
 * names, the parameter name and the value are fields described to the type builder. PutOn reads
 * them, looks the renderers up on the body by name and writes the value.
 */
#include "game/pet/modifiers/PetLookModifiers.h"

#include "engine/TypeBuilder.h"
#include "game/pet/PetBody.h"

namespace Morvane::Game {

REGISTER_TYPE(PetModifierDirtParams);
REGISTER_TYPE(PetModifierInjureParams);
REGISTER_TYPE(PetModifierEyeParams);
REGISTER_TYPE(PetModifierComb);

void PetFactorModifier::PutOn(PetBody& body) const
{
    for (const auto& name : _rendererNames)
        body.GetRenderer(name).GetCurrent().Set(_factorName, _factor);
}

void PetModifierDirtParams::Describe(Engine::TypeBuilder<PetModifierDirtParams>& type)
{
    // The shared fields are protected in PetFactorModifier, so their addresses must be taken
    // through the derived type; naming the base here would not compile.
    type.Field("_rendererNames", &PetModifierDirtParams::_rendererNames)
        .Field("_dirtFactorParamName", &PetModifierDirtParams::_factorName)
        .Field("_dirtFactor", &PetModifierDirtParams::_factor);
}

void PetModifierInjureParams::Describe(Engine::TypeBuilder<PetModifierInjureParams>& type)
{
    // The constructor has already put "_InjureFactor" into _factorName, whereas the dirt type
    // starts with an empty name.
    type.Field("_rendererNames", &PetModifierInjureParams::_rendererNames)
        .Field("_injureFactorParamName", &PetModifierInjureParams::_factorName)
        .Field("_injureFactor", &PetModifierInjureParams::_factor);
}

void PetModifierEyeParams::Describe(Engine::TypeBuilder<PetModifierEyeParams>& type)
{
    type.Field("_leftEyeRendererName", &PetModifierEyeParams::_leftEyeRendererName)
        .Field("_rightEyeRendererName", &PetModifierEyeParams::_rightEyeRendererName)
        .Field("_sickParamName", &PetModifierEyeParams::_sickParamName)
        .Field("_sickParamValue", &PetModifierEyeParams::_sickParamValue);
}

void PetModifierEyeParams::PutOn(PetBody& body) const
{
    // The braces make a list of string copies that lives for the whole loop, and both eyes get the
    // same value.
    for (const auto& name : { _leftEyeRendererName, _rightEyeRendererName })
        body.GetRenderer(name).GetCurrent().Set(_sickParamName, _sickParamValue);
}

void PetModifierComb::Describe(Engine::TypeBuilder<PetModifierComb>& type)
{
    type.Field("_petFurRendererName", &PetModifierComb::_petFurRendererName)
        .Field("_modifierParamName", &PetModifierComb::_modifierParamName)
        .Field("_modifierValue", &PetModifierComb::_modifierValue);
}

void PetModifierComb::PutOn(PetBody& body) const
{
    // Unpacked, the colour goes in as four numbers, with alpha as the fourth.
    const auto [red, green, blue, alpha] = _modifierValue;
    body.GetRenderer(_petFurRendererName).GetCurrent().Set(_modifierParamName, { red, green, blue, alpha });
}

}

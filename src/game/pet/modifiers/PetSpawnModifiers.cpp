/*
 * Puts things such as fleas, mud or teeth on named points of the pet's body. There are two ways:
 * one template copied to many places with its own position and turn at each, or a separate
 * template for each point. The concrete types add no behaviour; they differ in the field names
 * under which their data is described.
 */
#include "game/pet/modifiers/PetSpawnModifiers.h"

#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "game/pet/PetBody.h"
#include "game/pet/PetDummyPointsProvider.h"

namespace Morvane::Game {

REGISTER_TYPE(PetModifierFlea);
REGISTER_TYPE(PetModifierMites);
REGISTER_TYPE(PetModifierWounds);
REGISTER_TYPE(PetModifierMud);
REGISTER_TYPE(PetModifierTeeth);
REGISTER_TYPE(PetModifierSeekTooth);

void PetSpawnPlace::Describe(Engine::TypeBuilder<PetSpawnPlace>& type)
{
    type.Field("_spawnPointName", &PetSpawnPlace::Point)
        .Field("_localPosition", &PetSpawnPlace::Position)
        .Field("_localRotation", &PetSpawnPlace::Rotation);
}

void PetPointModifier::PutOn(PetBody& body) const
{
    const auto points = body.GetObject().Get<PetDummyPointsProvider>();
    for (const auto& [name, position, rotation] : _spawnData) {
        // A body without this point just goes without the thing; the remaining places are still
        // filled.
        const auto point = points->Find(name);
        if (!point)
            continue;
        // The copy hangs under the point, so the values set below are relative to it. They replace
        // the template's own placement, and its scale becomes one whatever it was. Two entries
        // with the same point name give two copies there.
        auto& place = body.PutOn(*_template, point->GetObject()).GetTransform();
        place.SetLocalRotation(Engine::Quaternion::FromEuler(rotation));
        place.SetLocalPosition(position);
        place.SetLocalScale(Engine::Vector3::One());
    }
}

void PetModifierFlea::Describe(Engine::TypeBuilder<PetModifierFlea>& type)
{
    // The template and places live in the base, and just the template's field name is particular
    // to this type.
    type.Field("_fleaTemplate", &PetModifierFlea::_template).Field("_spawnData", &PetModifierFlea::_spawnData);
}

void PetModifierMites::Describe(Engine::TypeBuilder<PetModifierMites>& type)
{
    type.Field("_miteTemplate", &PetModifierMites::_template).Field("_spawnData", &PetModifierMites::_spawnData);
}

void PetModifierWounds::Describe(Engine::TypeBuilder<PetModifierWounds>& type)
{
    type.Field("_woundTemplate", &PetModifierWounds::_template).Field("_spawnData", &PetModifierWounds::_spawnData);
}

void PetModifierMud::Describe(Engine::TypeBuilder<PetModifierMud>& type)
{
    type.Field("_mudTemplate", &PetModifierMud::_template).Field("_spawnData", &PetModifierMud::_spawnData);
}

void PetLocatorModifier::Entry::Describe(Engine::TypeBuilder<Entry>& type)
{
    type.Field("_template", &Entry::Template).Field("_locator", &Entry::Locator);
}

void PetLocatorModifier::PutOn(PetBody& body) const
{
    const auto points = body.GetObject().Get<PetDummyPointsProvider>();
    // No transform is set here, unlike in PetPointModifier. An entry whose locator is not found is
    // skipped before its template is dereferenced.
    for (const auto& [thing, locator] : _entries)
        if (const auto point = points->Find(locator))
            body.PutOn(*thing, point->GetObject());
}

void PetModifierTeeth::Describe(Engine::TypeBuilder<PetModifierTeeth>& type)
{
    type.Field("_teeth", &PetModifierTeeth::_entries);
}

void PetModifierSeekTooth::Describe(Engine::TypeBuilder<PetModifierSeekTooth>& type)
{
    type.Field("_teeth", &PetModifierSeekTooth::_entries);
}

}

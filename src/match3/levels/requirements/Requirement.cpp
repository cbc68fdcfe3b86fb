/*
 * Ties the settings that goals and limitations share to the names under which they are stored.
 */
#include "match3/levels/requirements/Requirement.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

void Requirement::Describe(Engine::TypeBuilder<Requirement>& type)
{
    // Renaming a key here would cut stored values off from their member.
    type.Field("_defaultHelperPrefab", &Requirement::_defaultHelperPrefab)
        .Field("_isUsedForZoneChecking", &Requirement::_isUsedForZoneChecking)
        .Field("_initialGameMode", &Requirement::_initialGameMode);
}

}

/*
 * Starts a single-scene load with the scene and the loading screen set in its fields, through an
 * operation registered by name.
 */
#include "core/app/scenes/LoadingSequenceMeta.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/scenes/LoadingSystem.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

namespace Morvane::Core {

REGISTER_TYPE(LoadingSequenceMeta);

void LoadingSequenceMeta::Describe(Engine::TypeBuilder<LoadingSequenceMeta>& type)
{
    type.Field("_sceneReference", &LoadingSequenceMeta::_sceneReference)
        .Field("_loadingScreenType", &LoadingSequenceMeta::_loadingScreenType)
        .Operation("LoadLocation", &LoadingSequenceMeta::LoadLocation);
}

void LoadingSequenceMeta::InjectDependencies(DependencyContainer& container) { container.Resolve(_loadingSystem); }

void LoadingSequenceMeta::LoadLocation()
{
    // The result is dropped: it is null while an earlier single load is still waiting, and then
    // this call has no effect.
    _loadingSystem->LoadSceneSingle(_sceneReference->GetScenePath(), _loadingScreenType);
}

}

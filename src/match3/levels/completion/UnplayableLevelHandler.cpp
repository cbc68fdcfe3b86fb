/*
 * Watches for a board that could not be generated or built, and then leads back to the location.
 * Both failure events end in the same handler, which wakes the behaviour; from then on its updates
 * ask the loading system whether the location can be loaded yet.
 */
#include "match3/levels/completion/UnplayableLevelHandler.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/scenes/LoadingSequenceMeta.h"
#include "core/app/scenes/LoadingSystem.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/LevelBuilder.h"
#include "match3/rules/generation/GenerationSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(UnplayableLevelHandler);

void UnplayableLevelHandler::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_generationSystem, _levelBuilder, _loadingSystem, _loadingSequenceMeta);
}

void UnplayableLevelHandler::Init()
{
    // Switched off before subscribing, so that a failure reported from here on is what switches it
    // on.
    SetEnabled(false);
    _generationSystem->FieldGenerationFailed.Add(this, &UnplayableLevelHandler::OnFailed);
    _levelBuilder->LevelFailed.Add(this, &UnplayableLevelHandler::OnFailed);
}

/// The board is built while its scene is being loaded, and until that has ended no other can be.
void UnplayableLevelHandler::OnUpdate()
{
    const auto load = _loadingSystem->GetSingleSceneLoadingProcess();
    if (!load || !load->IsWaiting())
        _loadingSequenceMeta->LoadLocation();
}

}

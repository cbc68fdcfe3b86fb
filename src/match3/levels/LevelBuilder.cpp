/*
 * Builds the level from its layout in two steps. Init reads the layout through the registered
 * stages, and OnEnabled then lets them finish and tells whether the level is loaded or has failed.
 * Stages must therefore be registered before Init, and _isLayoutRead carries the outcome from one
 * step to the next.
 */
#include "match3/levels/LevelBuilder.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/DeserializationState.h"
#include "core/state/nodes/DictionaryNode.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"
#include "match3/levels/ILevelBuildStage.h"
#include "match3/levels/Level.h"
#include "match3/levels/LevelBuilderOriginsFactory.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelBuilder);

void LevelBuilder::RegisterBuildStage(ILevelBuildStage& stage)
{
    // The first stage keeps its place; a second one with the same order is refused.
    if (!_stages.emplace(stage.GetStageOrder(), &stage).second)
        throw Engine::ArgumentError("There is already a stage in this place", "stage");
}

void LevelBuilder::UnregisterBuildStage(ILevelBuildStage& stage)
{
    // Compares the stage itself, so one that was refused can't remove the one that holds its
    // place.
    if (const auto found = _stages.find(stage.GetStageOrder()); found != _stages.end() && found->second == &stage)
        _stages.erase(found);
}

void LevelBuilder::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_currentLevelInfoProvider, _origins);
}

const Level& LevelBuilder::GetLevel() const { return *_currentLevelInfoProvider->GetCurrentLevelInfo()->Level; }

void LevelBuilder::Init()
{
    const auto& level = GetLevel();
    try {
        ReadLayout(level);
        LevelSynchronized.Raise();
        // Reached only when reading and all handlers went through; otherwise OnEnabled raises
        // LevelFailed.
        _isLayoutRead = true;
    } catch (...) {
        Engine::Log::Error("Error while sync level '" + level.GetName() + "'", &level);
        throw;
    }
}

void LevelBuilder::ReadLayout(const Level& level)
{
    const auto root = level.MakeLayout(*_origins);
    // Without a layout no stage is synced, yet Init goes on as after a successful reading.
    if (!root)
        return;
    auto* sections = dynamic_cast<Core::DictionaryNode*>(root.get());
    if (!sections)
        throw Engine::InvalidDataError("Root node is null.");
    Core::DeserializationState state(*sections);
    for (const auto& [order, stage] : _stages)
        stage->Sync(state);
}

void LevelBuilder::OnLevelSaving(Core::State& state) const
{
    // The same Sync serves reading and saving; the state that is passed decides which.
    for (const auto& [order, stage] : _stages)
        stage->Sync(state);
}

void LevelBuilder::OnEnabled()
{
    if (!_isLayoutRead) {
        LevelFailed.Raise();
        return;
    }
    try {
        // Two loops, so that every stage has finished this step before the first one hears
        // OnLevelBuilt.
        for (const auto& [order, stage] : _stages)
            stage->OnBuildingLevelSynchronized();
        for (const auto& [order, stage] : _stages)
            stage->OnLevelBuilt();
        _isLevelLoaded = true;
        LevelLoaded.Raise();
    } catch (...) {
        // Unlike in Init, the exception ends here: it is logged, and listeners learn of it through
        // LevelFailed.
        const auto& level = GetLevel();
        Engine::Log::Error("Error while building level '" + level.GetName() + "'", &level);
        Engine::Log::CurrentException(this);
        LevelFailed.Raise();
    }
}

}

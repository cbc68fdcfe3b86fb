/*
 * Answers activity conditions from the state of the story. Most of them ask the progression
 * manager, which their common base resolves for them; completeness reads a shared variable
 * instead. Answers are worked out at each query, and nothing here subscribes to changes, so a
 * caller has to ask again to see a new one.
 */
#include "game/blocks/ProgressionActivityConditions.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(IsChapterAvailableActivityCondition);
REGISTER_TYPE(IsChapterWaitingActivityCondition);
REGISTER_TYPE(IsActualPetActivityCondition);
REGISTER_TYPE(IsEpisodeAvailableActivityCondition);
REGISTER_TYPE(IsChapterCompleteActivityCondition);

void ProgressionActivityCondition::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_progressionManager);
}

void IsChapterAvailableActivityCondition::Describe(Engine::TypeBuilder<IsChapterAvailableActivityCondition>& type)
{
    type.Field("_chapterId", &IsChapterAvailableActivityCondition::_chapterId);
}

bool IsChapterAvailableActivityCondition::ShouldBeActive() const
{
    // The chapter id must be set, as it is used without a test.
    return !GetProgressionManager().GetProgressionChapterState(*_chapterId).IsLocked;
}

bool IsActualPetActivityCondition::ShouldBeActive() const
{
    // Compares the pet of the current chapter with the actual one by id, so it doesn't matter
    // whether they are the same object.
    const auto& pet = GetProgressionManager().GetCurrentChapterData()->GetPet();
    return pet->GetGuid() == GetProgressionManager().GetActualPetId();
}

void IsEpisodeAvailableActivityCondition::Describe(Engine::TypeBuilder<IsEpisodeAvailableActivityCondition>& type)
{
    type.Field("_episodeId", &IsEpisodeAvailableActivityCondition::_episodeId);
}

bool IsEpisodeAvailableActivityCondition::ShouldBeActive() const
{
    const bool hasContent = bool(_episodeId); // its chapter may still have to be loaded
    // The order matters: without an episode the answer is false and the empty reference isn't
    // followed.
    return hasContent && !GetProgressionManager().GetProgressionEpisodeState(*_episodeId).IsLocked;
}

void IsChapterCompleteActivityCondition::Describe(Engine::TypeBuilder<IsChapterCompleteActivityCondition>& type)
{
    type.Field("_petProgression", &IsChapterCompleteActivityCondition::_petProgression);
}

void IsChapterCompleteActivityCondition::InjectDependencies(Core::DependencyContainer& container)
{
    // Holds the variable itself, so each query reads its present value. Only exactly 1 counts as
    // complete; 0.99 doesn't.
    _progress = container.Resolve<Core::DataVariablesManager>()->GetVariableShared<float>(_petProgression);
}

}

/*
 * Lets the story's machines act on ProgressionManager, which the common base resolves for all
 * three steps. Two of them write a value and finish at once; the third stays until the change of
 * chapter is over.
 */
#include "game/progression/chapters/ProgressionSteps.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/progression/chapters/ProgressionManager.h"

namespace Morvane::Game {

REGISTER_TYPE(ProgressionChapterStateAction);
REGISTER_TYPE(ProgressionActualPetIdSetterAction);
REGISTER_TYPE(ActivityActionSwitchChapter);

void BaseProgressionAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_progressionManager);
}

void ProgressionChapterStateAction::Describe(Engine::TypeBuilder<ProgressionChapterStateAction>& type)
{
    type.Field("chapterId", &ProgressionChapterStateAction::_chapterId)
        .Field("isLocked", &ProgressionChapterStateAction::_isLocked);
}

void ProgressionChapterStateAction::OnEnter()
{
    // Works for a chapter never met too: its state is added locked and then set. Unlocked this
    // way, with no episode yet, it makes IsChapterWaiting true.
    GetProgressionManager().GetProgressionChapterState(*_chapterId).IsLocked = _isLocked;
    Finish();
}

void ProgressionActualPetIdSetterAction::Describe(Engine::TypeBuilder<ProgressionActualPetIdSetterAction>& type)
{
    type.Field("actualPetId", &ProgressionActualPetIdSetterAction::_actualPetId)
        .Field("actualChapterId", &ProgressionActualPetIdSetterAction::_actualChapterId);
}

void ProgressionActualPetIdSetterAction::OnEnter()
{
    // Only the two guids are stored. The player stays where he is until GoToCurrentChapter is
    // called.
    GetProgressionManager().SetActualPetId(_actualPetId->GetGuid());
    GetProgressionManager().SetActualChapterId(_actualChapterId->GetGuid());
    Finish();
}

void ActivityActionSwitchChapter::Describe(Engine::TypeBuilder<ActivityActionSwitchChapter>& type)
{
    type.Field("chapterId", &ActivityActionSwitchChapter::_chapterId);
}

Engine::Routine ActivityActionSwitchChapter::SwitchChapter()
{
    // When ChangeChapter refuses, its process is already complete, and the step finishes with the
    // player still in the old chapter.
    co_await Engine::Finished(GetProgressionManager().ChangeChapter(_chapterId));
}

}

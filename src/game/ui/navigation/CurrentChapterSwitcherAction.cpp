/*
 * Offers one wired operation that hands over to the progression manager, which chooses the chapter
 * itself. The manager is a required dependency here, so this belongs where a progression exists.
 */
#include "game/ui/navigation/CurrentChapterSwitcherAction.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "game/progression/chapters/ProgressionManager.h"

namespace Morvane::Game {

REGISTER_TYPE(CurrentChapterSwitcherAction);

void CurrentChapterSwitcherAction::Describe(Engine::TypeBuilder<CurrentChapterSwitcherAction>& type)
{
    type.Operation("SwitchChapter", &CurrentChapterSwitcherAction::SwitchChapter);
}

void CurrentChapterSwitcherAction::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_progressionManager);
}

void CurrentChapterSwitcherAction::SwitchChapter() { _progressionManager->GoToCurrentChapter(); }

}

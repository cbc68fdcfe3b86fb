/*
 * Keeps one flag that says whether the need tutorial is still due, and lets others watch and clear
 * it. The helper registers with the save group to have the flag synchronized, and raises its event
 * when the setter changes it. The condition answers that event by checking itself again, and the
 * setter offers clearing the flag as a named operation.
 */
#include "game/needs/TimedNeedTutorial.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/TypeBuilder.h"

#include <utility>

namespace Morvane::Game {

REGISTER_TYPE(TimedNeedTutorialSyncHelper);
REGISTER_TYPE(TimedNeedTutorialActivityCondition);
REGISTER_TYPE(TimedNeedTutorialCompleteSetter);

void TimedNeedTutorialSyncHelper::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_saveGroup);
}

void TimedNeedTutorialSyncHelper::Init() { _saveGroup->RegisterSynchronizable("TimedNeedTutorialSyncHelper", *this); }

void TimedNeedTutorialSyncHelper::SetNeedTutorial(bool needTutorial)
{
    // The exchange stores the new value and returns the old one, so setting false twice raises the
    // event once.
    if (std::exchange(_needTutorial, needTutorial) != needTutorial)
        Changed.Raise();
}

// Works on the field directly, so a value that arrives this way does not raise Changed.
void TimedNeedTutorialSyncHelper::Sync(Core::State& state) { state.Sync("NeedTutorial", _needTutorial, true); }

void TimedNeedTutorialActivityCondition::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_tutorial);
}

void TimedNeedTutorialActivityCondition::Init()
{
    _tutorial->Changed.Add(this, &TimedNeedTutorialActivityCondition::CheckCondition);
}

void TimedNeedTutorialCompleteSetter::Describe(Engine::TypeBuilder<TimedNeedTutorialCompleteSetter>& type)
{
    type.Operation("MarkTutorialComplete", &TimedNeedTutorialCompleteSetter::MarkTutorialComplete);
}

void TimedNeedTutorialCompleteSetter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_tutorial);
}

}

/*
 * Keeps a saved flag for a one-time hint and shows the hint while the flag is unset. The tutorial
 * object registers with the save group, and the presenter reads the flag on waking and sets it
 * straight after.
 */
#include "game/ui/level/BriefingBonusesTutorial.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(BriefingBonusesTutorial);
REGISTER_TYPE(BriefingBonusesTutorialPresenter);

void BriefingBonusesTutorial::Describe(Engine::TypeBuilder<BriefingBonusesTutorial>& type)
{
    type.Field("_id", &BriefingBonusesTutorial::_id);
}

void BriefingBonusesTutorial::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_saveGroup);
}

// Uses the injected save group, so it must run after InjectDependencies.
void BriefingBonusesTutorial::Init() { _saveGroup->RegisterSynchronizable(_id, *this); }

void BriefingBonusesTutorial::Sync(Core::State& state) { state.Sync("boosterTutorialKnown", _isKnown, false); }

void BriefingBonusesTutorialPresenter::Describe(Engine::TypeBuilder<BriefingBonusesTutorialPresenter>& type)
{
    type.Field("_target", &BriefingBonusesTutorialPresenter::_target);
}

void BriefingBonusesTutorialPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_tutorial);
}

void BriefingBonusesTutorialPresenter::OnWake()
{
    // Has to be read before StartTutorial, which sets the flag. The other way round the target
    // would never be shown.
    _target->SetActive(!_tutorial->IsKnown());
    _tutorial->StartTutorial();
}

}

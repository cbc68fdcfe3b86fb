/*
 * Disposes of its object at once if the reward sequence has ended by the time it is enabled, or
 * else when the presenter reports a skip.
 */
#include "match3/blocks/LevelRewardSequenceSkipDisposer.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/completion/reward/LevelRewardPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelRewardSequenceSkipDisposer);

void LevelRewardSequenceSkipDisposer::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_levelRewardPresenter, _instantiator);
}

void LevelRewardSequenceSkipDisposer::OnEnabled()
{
    // Asked first, so that an object enabled after the end does not wait for a skip.
    if (_levelRewardPresenter->IsSequenceEnded())
        DisposeObject();
    else
        _levelRewardPresenter->OnRewardSequenceSkipped.Add(
            WhileEnabled(this), &LevelRewardSequenceSkipDisposer::DisposeObject);
}

void LevelRewardSequenceSkipDisposer::DisposeObject() { _instantiator->DisposeGameObject(GetObject()); }

}

#include "match3/levels/completion/reward/LevelRewardSequenceSkipDisposer.h"

#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/completion/reward/LevelRewardPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelRewardSequenceSkipDisposer);

void LevelRewardSequenceSkipDisposer::InjectDependencies(Core::DependencyContainer& container)
{
    _levelRewardPresenter = container.Resolve<LevelRewardPresenter>();
    _instantiator = container.Resolve<Core::Instantiator>();
}

void LevelRewardSequenceSkipDisposer::OnEnabled()
{
    if (_levelRewardPresenter->IsSequenceEnded())
        DisposeObject();
    else
        _levelRewardPresenter->OnRewardSequenceSkipped.Add(
            WhileEnabled(this), &LevelRewardSequenceSkipDisposer::DisposeObject);
}

void LevelRewardSequenceSkipDisposer::DisposeObject() { _instantiator->DisposeGameObject(GetObject()); }

}

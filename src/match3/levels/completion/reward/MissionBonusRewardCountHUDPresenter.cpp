#include "match3/levels/completion/reward/MissionBonusRewardCountHUDPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "match3/levels/completion/reward/LevelRewardSequence.h"

namespace Morvane::Match3 {

REGISTER_TYPE(MissionBonusRewardCountHUDPresenter);

void MissionBonusRewardCountHUDPresenter::Describe(Engine::TypeBuilder<MissionBonusRewardCountHUDPresenter>& type)
{
    type.Field("_text", &MissionBonusRewardCountHUDPresenter::_text)
        .Field("_counted", &MissionBonusRewardCountHUDPresenter::_counted);
}

void MissionBonusRewardCountHUDPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    _rewardSequence = container.Resolve<LevelRewardSequence>();
}

void MissionBonusRewardCountHUDPresenter::Init()
{
    _rewardSequence->BonusRewardAmountChanged.Add(this, &MissionBonusRewardCountHUDPresenter::OnAmountChanged);
}

void MissionBonusRewardCountHUDPresenter::OnAmountChanged(int, int)
{
    ShowCount();
    _counted.Raise();
}

void MissionBonusRewardCountHUDPresenter::ShowCount()
{
    _text->SetText(std::to_string(_rewardSequence->GetFinalBonusCount()));
}

}

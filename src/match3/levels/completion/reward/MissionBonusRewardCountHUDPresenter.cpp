#include "match3/levels/completion/reward/MissionBonusRewardCountHUDPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/FormatText.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "match3/levels/completion/reward/LevelRewardSequence.h"
#include "match3/levels/requirements/IGoalsSystem.h"
#include "match3/levels/requirements/RequirementInstance.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(MissionBonusRewardCountHUDPresenter);

void MissionBonusRewardCountHUDPresenter::Describe(Engine::TypeBuilder<MissionBonusRewardCountHUDPresenter>& type)
{
    type.Field("_format", &MissionBonusRewardCountHUDPresenter::_format)
        .Field("_text", &MissionBonusRewardCountHUDPresenter::_text)
        .Field("_tweener", &MissionBonusRewardCountHUDPresenter::_tweener)
        .Field("_counted", &MissionBonusRewardCountHUDPresenter::_counted);
}

void MissionBonusRewardCountHUDPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_rewardSequence, _goalsSystem);
}

void MissionBonusRewardCountHUDPresenter::Init()
{
    _rewardSequence->BonusRewardAmountChanged.Add({ *this, [this](int, int) { UpdateCount(); } });
    for (const auto& goal : _goalsSystem->GetGoals())
        goal->Changed.Add({ *this, [this](Requirement::ModificationType) { UpdateCount(); } });
}

void MissionBonusRewardCountHUDPresenter::OnEnabled()
{
    _count = _rewardSequence->GetFinalBonusCount();
    ShowCount(float(_count));
}

void MissionBonusRewardCountHUDPresenter::UpdateCount()
{
    const int count = _rewardSequence->GetFinalBonusCount();
    const int previous = std::exchange(_count, count);
    if (previous == count)
        return;
    _tweener.Start(*this, previous, count, { this, &MissionBonusRewardCountHUDPresenter::ShowCount });
    _counted.Raise();
}

void MissionBonusRewardCountHUDPresenter::ShowCount(float count)
{
    _text->SetText(Engine::FormatText(_format, int(count)));
}

}

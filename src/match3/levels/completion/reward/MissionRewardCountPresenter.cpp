#include "match3/levels/completion/reward/MissionRewardCountPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/items/CountedItemRewards.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"
#include "match3/levels/Level.h"
#include "match3/levels/LevelDifficulty.h"

namespace Morvane::Match3 {

REGISTER_TYPE(MissionRewardCountPresenter);

void MissionRewardCountPresenter::Describe(Engine::TypeBuilder<MissionRewardCountPresenter>& type)
{
    type.Field("_coinsText", &MissionRewardCountPresenter::_coinsText);
}

void MissionRewardCountPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_currentLevel);
}

void MissionRewardCountPresenter::OnEnabled()
{
    const auto& difficulty = _currentLevel->GetCurrentLevelInfo()->Level->GetDifficulty();
    const int count = difficulty && difficulty->GetReward() ? difficulty->GetReward()->GetCount() : 0;
    _coinsText->SetText("+" + std::to_string(count));
}

}

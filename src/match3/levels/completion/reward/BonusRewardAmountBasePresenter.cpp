#include "match3/levels/completion/reward/BonusRewardAmountBasePresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"
#include "match3/levels/Level.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BonusRewardAmountBasePresenter);

void BonusRewardAmountBasePresenter::Describe(Engine::TypeBuilder<BonusRewardAmountBasePresenter>& type)
{
    type.Field("_text", &BonusRewardAmountBasePresenter::_text);
}

void BonusRewardAmountBasePresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_currentLevel);
}

void BonusRewardAmountBasePresenter::OnEnabled()
{
    if (!_text)
        _text = GetObject().Get<Engine::TextLabel>();
    const auto level = _currentLevel->GetCurrentLevelInfo();
    if (level && level->Level && level->Level->GetDifficulty())
        _text->SetText(std::to_string(level->Level->GetDifficulty()->GetBonusRewardBaseAmount()));
}

}

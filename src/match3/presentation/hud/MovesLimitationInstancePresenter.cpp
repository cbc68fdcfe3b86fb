/*
 * Changes the view of the moves from counting moves to counting rewards once LevelRewardSequence
 * raises Performing. From then on the ordinary counter is switched off and the label follows the
 * bonus counter of the shown instance. The instance must have been handed over through Initialize
 * before that event.
 */
#include "match3/presentation/hud/MovesLimitationInstancePresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/FormatText.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "match3/levels/completion/reward/LevelRewardSequence.h"
#include "match3/levels/requirements/IBonusCounter.h"
#include "match3/presentation/hud/CountedRequirementInstanceCounterPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(MovesLimitationInstancePresenter);

void MovesLimitationInstancePresenter::Describe(Engine::TypeBuilder<MovesLimitationInstancePresenter>& type)
{
    type.Base<RequirementInstanceRootPresenter>()
        .Field("_counterText", &MovesLimitationInstancePresenter::_counterText)
        .Field("_textFormat", &MovesLimitationInstancePresenter::_textFormat);
}

void MovesLimitationInstancePresenter::InjectDependencies(Core::DependencyContainer& container)
{
    // Optional: without a reward sequence OnWake subscribes to nothing and the view goes on
    // showing moves.
    _rewardSequence = container.ResolveOptional<LevelRewardSequence>();
}

void MovesLimitationInstancePresenter::OnWake()
{
    if (_rewardSequence)
        _rewardSequence->Performing.Add(this, &MovesLimitationInstancePresenter::OnPerforming);
}

void MovesLimitationInstancePresenter::OnPerforming()
{
    auto* provider = dynamic_cast<IBonusCounterProvider*>(GetRequirementInstance().Get());
    // An instance that offers no bonus counter keeps its ordinary display. A counter already held
    // means the switch is done, and a second subscription would write the text twice for each
    // change.
    if (!provider || _bonusCounter)
        return;
    // Otherwise two presenters would show their numbers in the same view.
    if (const auto moves = GetObject().Get<CountedRequirementInstanceCounterPresenter>())
        moves->SetEnabled(false);
    _bonusCounter = provider->GetBonusCounter();
    _bonusCounter->Changed.Add(this, &MovesLimitationInstancePresenter::OnBonusChanged);
}

void MovesLimitationInstancePresenter::OnBonusChanged()
{
    _counterText->SetText(Engine::FormatText(_textFormat, _bonusCounter->GetRewardCount()));
}

}

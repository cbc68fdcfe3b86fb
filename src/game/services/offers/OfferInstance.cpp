#include "game/services/offers/OfferInstance.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/services/TimeSystem.h"
#include "core/state/State.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/variables/DataVariablesManager.h"
#include "game/progression/chapters/ProgressionManager.h"
#include "match3/levels/completion/LevelCompleteChecker.h"

#include <algorithm>

namespace Morvane::Game {

void OfferInstance::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_levelCompleteChecker, _progressionManager, _dataVariablesManager, _countedItemInstanceContainer);
}

void OfferInstance::Init()
{
    _offerActivityChanged = _dataVariablesManager->GetEventShared(_offer->GetActivityChanged());
}

void OfferInstance::Sync(Core::State& state)
{
    state.Sync("IsActive", _isActive);
    state.Sync("PreviousDisplayDate", _previousDisplayDate);
    state.Sync("OfferFinishDate", _offerFinishDate);
    const auto now = Core::TimeSystem::GetNow();
    _previousDisplayDate = Core::TimeSystem::DrawBack(_previousDisplayDate, now);
    _offerFinishDate = Core::TimeSystem::DrawBack(_offerFinishDate, now, _offer->GetActivityDuration());
}

bool OfferInstance::IsEligible() const
{
    return _levelCompleteChecker->IsLevelCompleted(_offer->GetRequiredLevel()) &&
        !_progressionManager->GetProgressionEpisodeState(*_offer->GetRequiredEpisodeId()).IsLocked &&
        _offerFinishDate == Engine::DateTime() &&
        std::ranges::all_of(_offer->GetCountedItemConditions(), [this](const auto& condition) {
            const int count = _countedItemInstanceContainer->GetInstance(condition.Item)->GetCount();
            return Core::IsTrue(condition.CompareType, count, condition.CompareWith);
        });
}

bool OfferInstance::HasEnded() const { return Core::TimeSystem::GetNow() > _offerFinishDate; }

void OfferInstance::Activate() { SetActive(true, Core::TimeSystem::GetNow() + _offer->GetActivityDuration()); }

void OfferInstance::Deactivate() { SetActive(false, {}); }

void OfferInstance::SetActive(bool isActive, Engine::DateTime finishDate)
{
    _isActive = isActive;
    _offerFinishDate = finishDate;
    _offerActivityChanged->Raise();
}

bool OfferInstance::CanPromote() const
{
    return _previousDisplayDate == Engine::DateTime() ||
        Core::TimeSystem::GetNow() > _previousDisplayDate + _offer->GetDisplayInterval();
}

Engine::Routine OfferInstance::PromoteOffer()
{
    _previousDisplayDate = Core::TimeSystem::GetNow();
    co_await Present();
}

}

#include "game/services/offers/OfferTimerPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/services/TimeSystem.h"
#include "engine/TypeBuilder.h"

#include <algorithm>

namespace Morvane::Game {

REGISTER_TYPE(OfferTimerPresenter);

void OfferTimerPresenter::Describe(Engine::TypeBuilder<OfferTimerPresenter>& type)
{
    type.Base<SimpleTimerPresenter>().Field("_offer", &OfferTimerPresenter::_offer);
}

void OfferTimerPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_offersManager);
}

Engine::TimeSpan OfferTimerPresenter::GetDisplayTime()
{
    if (const auto offer = _offersManager->GetOfferInstance(_offer); offer->IsActive())
        _left = std::max(Engine::TimeSpan(), offer->GetOfferFinishDate() - Core::TimeSystem::GetNow());
    return _left;
}

}

#include "game/services/offers/OfferActivityCondition.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/variables/DataVariable.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(OfferActivityCondition);

void OfferActivityCondition::Describe(Engine::TypeBuilder<OfferActivityCondition>& type)
{
    type.Field("_offer", &OfferActivityCondition::_offer);
}

void OfferActivityCondition::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_offersManager);
}

void OfferActivityCondition::Init()
{
    _offersManager->GetOfferInstance(_offer)->GetOfferActivityChanged().Add(
        this, &OfferActivityCondition::CheckCondition);
}

}

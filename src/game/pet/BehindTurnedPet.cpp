/*
 * Chooses between two sorting orders for the renderer on the same object in each late update.
 * While a SkinPoint among its parents is turned away the configured order applies; otherwise, or
 * without such a parent, the one read at the start.
 */
#include "game/pet/BehindTurnedPet.h"

#include "engine/TypeBuilder.h"
#include "engine/graphics/Renderer.h"
#include "game/pet/SkinPoint.h"

namespace Morvane::Game {

REGISTER_TYPE(BehindTurnedPet);

void BehindTurnedPet::Describe(Engine::TypeBuilder<BehindTurnedPet>& type)
{
    type.Field("_orderBehindPet", &BehindTurnedPet::_orderBehindPet);
}

void BehindTurnedPet::OnStart() { _order = GetObject().Get<Engine::Renderer>()->GetSortingOrder(); }

void BehindTurnedPet::OnLateUpdate()
{
    const auto place = GetObject().GetInParents<SkinPoint>();
    GetObject().Get<Engine::Renderer>()->SetSortingOrder(place && place->IsTurnedAway() ? _orderBehindPet : _order);
}

}

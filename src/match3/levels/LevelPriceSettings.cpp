/*
 * Looks up when a price falls due in a list that the asset describes; each entry pairs a price
 * with its place of payment.
 */
#include "match3/levels/LevelPriceSettings.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(LevelPriceSettings);

void LevelPriceSettings::LevelPrice::Describe(Engine::TypeBuilder<LevelPrice>& type)
{
    type.Field("_price", &LevelPrice::_price).Field("_place", &LevelPrice::_place);
}

void LevelPriceSettings::Describe(Engine::TypeBuilder<LevelPriceSettings>& type)
{
    type.Field("_prices", &LevelPriceSettings::_prices);
}

std::optional<LevelPriceSettings::PaymentPlace> LevelPriceSettings::TryGetPaymentPlace(
    const Engine::AssetRef<Core::Price>& price) const
{
    // The first match decides: a price listed as LevelStarted and again as LevelFailed gives
    // LevelStarted.
    const auto found = std::ranges::find(_prices, price, &LevelPrice::_price);
    return found == _prices.end() ? std::nullopt : std::optional(found->_place);
}

}

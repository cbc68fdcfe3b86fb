#pragma once

#include "core/app/BaseScriptableObject.h"
#include "core/state/items/Price.h"

#include <optional>
#include <vector>

namespace Morvane::Match3 {

/// When the price of playing a level falls due.
class LevelPriceSettings final : public Core::BaseScriptableObject {
public:
    enum class PaymentPlace { LevelStarted = 0, LevelFailed = 1 };

    struct LevelPrice {
        static void Describe(Engine::TypeBuilder<LevelPrice>& type);

        Engine::AssetRef<Core::Price> _price;
        PaymentPlace _place = PaymentPlace::LevelStarted;
    };

    static void Describe(Engine::TypeBuilder<LevelPriceSettings>& type);

    const std::vector<LevelPrice>& GetPrices() const { return _prices; }
    /// None for a price that isn't listed; it is never paid.
    std::optional<PaymentPlace> TryGetPaymentPlace(const Engine::AssetRef<Core::Price>& price) const;

private:
    std::vector<LevelPrice> _prices;
};

}

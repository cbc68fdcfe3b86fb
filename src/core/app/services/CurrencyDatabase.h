#pragma once

#include "core/app/BaseScriptableObject.h"
#include "engine/Handler.h"

#include <optional>
#include <string>
#include <vector>

namespace Morvane::Engine {
struct HttpAnswer;
}

namespace Morvane::Core {

/// What currencies are worth in each other.
class CurrencyDatabase final : public BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<CurrencyDatabase>& type);

    /// Asks the web for new rates; the old ones stay when that fails. The service's access key is taken from the
    /// environment variable MORVANE_CURRENCY_KEY.
    void UpdateConversionRate(Engine::Handler<> completed);
    /// None when one of the currencies is unknown.
    std::optional<double> Convert(const std::string& from, const std::string& to, double amount) const;

    /// Throws when the answer holds no table of rates.
    void ReadRates(const std::string& answer);

private:
    struct ConversionPair {
        static void Describe(Engine::TypeBuilder<ConversionPair>& type);

        std::string IsoCurrencyCode;
        float CurrencyRate = 0;
    };

    std::string GetUrl() const;
    void OnAnswered(const Engine::HttpAnswer& answer);
    const ConversionPair* Find(const std::string& currency) const;

    std::string _conversionAPIUrl; ///< {0} stands for the access key, {1} for the basic currency
    std::string _basicCurrency;
    std::vector<ConversionPair> _conversionRates;

    std::vector<Engine::Handler<>> _waiting; ///< for the request that is running
};

}

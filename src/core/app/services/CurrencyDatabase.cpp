#include "core/app/services/CurrencyDatabase.h"

#include "core/app/general/Guarded.h"
#include "core/state/JsonNodeSerializer.h"
#include "core/state/nodes/DictionaryNode.h"
#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"
#include "engine/platform/HttpRequests.h"

#include <algorithm>
#include <cstdlib>

namespace Morvane::Core {

REGISTER_TYPE(CurrencyDatabase);

namespace {

    std::string FillIn(std::string text, std::string_view place, std::string_view value)
    {
        if (const size_t found = text.find(place); found != text.npos)
            text.replace(found, place.size(), value);
        return text;
    }

    float ReadRate(const Node& node)
    {
        if (const auto whole = ReadValue<int32_t>(node))
            return float(*whole);
        if (const auto number = ReadValue<float>(node))
            return *number;
        throw Engine::InvalidDataError("Rate value is incorrect type!");
    }

}

void CurrencyDatabase::ConversionPair::Describe(Engine::TypeBuilder<ConversionPair>& type)
{
    type.Field("IsoCurrencyCode", &ConversionPair::IsoCurrencyCode)
        .Field("CurrencyRate", &ConversionPair::CurrencyRate);
}

void CurrencyDatabase::Describe(Engine::TypeBuilder<CurrencyDatabase>& type)
{
    type.Field("_conversionAPIUrl", &CurrencyDatabase::_conversionAPIUrl)
        .Field("_basicCurrency", &CurrencyDatabase::_basicCurrency)
        .Field("_conversionRates", &CurrencyDatabase::_conversionRates);
}

void CurrencyDatabase::UpdateConversionRate(Engine::Handler<> completed)
{
    _waiting.push_back(std::move(completed));
    if (_waiting.size() > 1)
        return;
    const char* key = std::getenv("MORVANE_CURRENCY_KEY");
    const auto url = FillIn(FillIn(_conversionAPIUrl, "{0}", key ? key : ""), "{1}", _basicCurrency);
    Engine::World::Current().GetSystem<Engine::HttpRequests>().Get(url, { this, &CurrencyDatabase::OnAnswered });
}

void CurrencyDatabase::OnAnswered(const Engine::HttpAnswer& answer)
{
    if (answer.Error.empty())
        Guarded(this, [&] { ReadRates(answer.Text); });
    else
        Engine::Log::Error(answer.Error, this);
    for (const auto& completed : std::exchange(_waiting, {}))
        completed.Notify();
}

void CurrencyDatabase::ReadRates(const std::string& answer)
{
    const auto root = JsonNodeSerializer::DeserializeText(answer);
    const auto* members = dynamic_cast<const DictionaryNode*>(root.get());
    const auto* rates = members && members->Contains("rates")
        ? dynamic_cast<const DictionaryNode*>(&members->GetNode("rates"))
        : nullptr;
    if (!rates)
        throw Engine::InvalidDataError("Rates object is not found in the response data!");
    std::vector<ConversionPair> read;
    for (const auto& [currency, rate] : *rates)
        read.push_back({ currency, ReadRate(*rate) });
    _conversionRates = std::move(read);
}

const CurrencyDatabase::ConversionPair* CurrencyDatabase::Find(const std::string& currency) const
{
    const auto found = std::ranges::find(_conversionRates, currency, &ConversionPair::IsoCurrencyCode);
    return found == _conversionRates.end() ? nullptr : &*found;
}

std::optional<double> CurrencyDatabase::Convert(const std::string& from, const std::string& to, double amount) const
{
    const auto* source = Find(from);
    const auto* target = Find(to);
    if (!source || !target || source->CurrencyRate == 0)
        return std::nullopt;
    return double(target->CurrencyRate / source->CurrencyRate * float(amount));
}

}

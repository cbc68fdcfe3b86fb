/*
 * Fetches exchange rates over HTTP and converts amounts between currencies with them.
 * UpdateConversionRate queues its callbacks and sends one request for all that wait; OnAnswered
 * hands a good answer to ReadRates and then notifies the whole queue, after an error answer too.
 * Convert works on the stored table, which is replaced only once a new one has been read in full.
 */
#include "core/app/services/CurrencyDatabase.h"

#include "core/app/general/Guarded.h"
#include "engine/TypeBuilder.h"
#include "engine/content/ContentParser.h"
#include "engine/content/FieldValue.h"
#include "engine/platform/HttpRequests.h"

#include <algorithm>
#include <cstdlib>

namespace Morvane::Core {

REGISTER_TYPE(CurrencyDatabase);

namespace {

    // Replaces the first occurrence only; a text without the place comes back unchanged.
    std::string FillIn(std::string text, std::string_view place, std::string_view value)
    {
        if (const size_t found = text.find(place); found != text.npos)
            text.replace(found, place.size(), value);
        return text;
    }

    /// Some services write their numbers as texts.
    float ReadRate(const Engine::ContentValue& value)
    {
        using Kind = Engine::ContentValue::Kind;
        // The text is parsed once more as content, so a quoted "1.25" counts like a bare 1.25.
        if (value.GetKind() == Kind::Text)
            return Engine::ContentParser::Parse(value.AsText()).AsFloat();
        if (value.GetKind() != Kind::Integer && value.GetKind() != Kind::Number)
            throw Engine::InvalidDataError("Rate value is incorrect type!");
        return value.AsFloat();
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
    // More than one entry means that a request is already running; its answer serves this caller
    // too.
    if (_waiting.size() > 1)
        return;
    Engine::World::Current().GetSystem<Engine::HttpRequests>().Get(GetUrl(), { this, &CurrencyDatabase::OnAnswered });
}

std::string CurrencyDatabase::GetUrl() const
{
    const char* key = std::getenv("MORVANE_CURRENCY_KEY");
    // getenv gives null for an unset variable, and no string_view may be built from that, so the
    // key is then left empty.
    return FillIn(FillIn(_conversionAPIUrl, "{0}", key ? key : ""), "{1}", _basicCurrency);
}

void CurrencyDatabase::OnAnswered(const Engine::HttpAnswer& answer)
{
    if (answer.Error.empty())
        Guarded(this, [&] { ReadRates(answer.Text); });
    else
        Engine::Log::Error(FillIn(answer.Error, GetUrl(), "The rates"), this); // the address holds the access key
    // Empties the member before the first call, so that a handler that asks for rates again starts
    // a new request instead of changing the list being walked.
    for (const auto& completed : std::exchange(_waiting, {}))
        completed.Notify();
}

void CurrencyDatabase::ReadRates(const std::string& answer)
{
    const auto root = Engine::ContentParser::Parse(answer);
    const auto* rates = root.Find("rates");
    if (!rates || rates->GetKind() != Engine::ContentValue::Kind::Object)
        throw Engine::InvalidDataError("Rates object is not found in the response data!");
    // Collected aside, because ReadRate may throw midway and the stored table must then stay
    // whole.
    std::vector<ConversionPair> read;
    for (const auto& [currency, rate] : rates->AsObject())
        read.push_back({ currency, ReadRate(rate) });
    _conversionRates = std::move(read);
}

// The pointer holds only until ReadRates next replaces the table.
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
    // Both rates are relative to the same basic currency, so it cancels out: with a source rate of
    // 2 and a target rate of 3, an amount of 10 becomes 15.
    return double(target->CurrencyRate / source->CurrencyRate * float(amount));
}

}

#pragma once

#include <string>

namespace Morvane::Core {

/// The player's answer to an offer.
enum class PurchaseDecision { Purchase = 0, Close = 1 };

std::string ToAnalyticsId(PurchaseDecision decision);

}

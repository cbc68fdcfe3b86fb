/*
 * Turns a decision into its fixed analytics text; a value outside the enum is logged as an error.
 */
#include "core/state/items/PurchaseDecision.h"

#include "engine/Log.h"

namespace Morvane::Core {

std::string ToAnalyticsId(PurchaseDecision decision)
{
    switch (decision) {
    case PurchaseDecision::Purchase:
        return "purchase";
    case PurchaseDecision::Close:
        return "close";
    }
    Engine::Log::Error("Ivalid value for PurchaseDecision enum.");
    return "";
}

}

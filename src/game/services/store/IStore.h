#pragma once

#include "engine/Event.h"

#include <string>

namespace Morvane::Game {

/// The store may answer with numbers beyond these.
enum class StoreFailureReason {
    PurchasingUnavailable = 0,
    ExistingPurchasePending = 1,
    ProductUnavailable = 2,
    SignatureInvalid = 3,
    UserCancelled = 4,
    PaymentDeclined = 5,
    DuplicateTransaction = 6,
    Unknown = 7,
};

/// The outside service that sells products for real money. It may never answer.
class IStore {
public:
    virtual ~IStore() = default;

    /// With its currency, as the player writes it; empty for a product that is not sold here.
    virtual std::string GetPrice(const std::string& productId) const = 0;
    /// The answer comes through the events.
    virtual void Purchase(const std::string& productId) = 0;

    Engine::Event<> Opened;
    /// With the reason's name.
    Engine::Event<const std::string&> OpeningFailed;
    /// Comes by itself too, for what was paid earlier and has been settled only now.
    Engine::Event<const std::string&> Purchased;
    Engine::Event<const std::string&, StoreFailureReason> PurchaseFailed;
};

}

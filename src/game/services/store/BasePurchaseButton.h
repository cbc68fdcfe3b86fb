#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Event.h"

#include <string>

namespace Morvane::Game {

/// A button that buys something, whatever is paid with.
class BasePurchaseButton : public Core::BaseBehaviour {
public:
    virtual std::string GetPurchaseId() const = 0;

    /// The player may have what the id stands for. Whoever listens gives it to him.
    Engine::Event<const std::string&> PurchaseCompleted;

protected:
    void OnPurchaseCompleted(const std::string& id) const { PurchaseCompleted.Raise(id); }
};

}

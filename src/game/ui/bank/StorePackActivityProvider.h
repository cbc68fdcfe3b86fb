#pragma once

#include "core/app/BaseBehaviour.h"
#include "game/ui/bank/IBankPackActivity.h"

namespace Morvane::Game {

/// Keeps a pack out of the bank while the store does not sell the product of its button.
class StorePackActivityProvider final : public Core::BaseBehaviour, public IBankPackActivityProvider {
public:
    std::shared_ptr<IBankPackActivity> ProvideActivity(Core::Instantiator& instantiator) const override;
};

}

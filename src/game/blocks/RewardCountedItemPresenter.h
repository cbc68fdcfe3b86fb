#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/presenters/IPresenter.h"
#include "core/state/items/RewardInstance.h"

namespace Morvane::Game {

/// Shows which item a reward gives: hands it to all presenters of items on the object and below.
class RewardCountedItemPresenter final : public Core::BaseBehaviour, public Core::IPresenter<Core::RewardInstance> {
public:
    void Initialize(Core::RewardInstance& model) override;
};

}

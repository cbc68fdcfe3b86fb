#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/presenters/IPresenter.h"
#include "core/state/items/RewardInstance.h"

namespace Morvane::Core {

/// Shows which item a reward gives: hands it to all presenters of items on the object and below.
class RewardCountedItemPresenter final : public BaseBehaviour, public IPresenter<RewardInstance> {
public:
    void Initialize(RewardInstance& model) override;
};

}

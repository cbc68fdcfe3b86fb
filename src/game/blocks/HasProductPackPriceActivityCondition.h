/*
 * Answers an activity condition from a price reference that arrives through the presenter
 * interface.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/activity/IActivityCondition.h"
#include "core/presentation/presenters/IPresenter.h"
#include "core/state/items/PriceInstance.h"

namespace Morvane::Game {

/// When what is offered beside it has a price.
class HasProductPackPriceActivityCondition final : public Core::BaseBehaviour,
                                                   public Core::IActivityCondition,
                                                   public Core::IPresenter<Core::PriceInstance> {
public:
    bool ShouldBeActive() const override { return bool(_price); }

private:
    void Initialize(Core::PriceInstance& price) override;

    // The condition tests whether this reference is set, not the amount behind it, so a price of
    // zero would count too.
    Engine::Ref<Core::PriceInstance> _price;
};

}

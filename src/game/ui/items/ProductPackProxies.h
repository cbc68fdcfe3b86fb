/*
 * Lets presenters of one model be fed from another. Two proxies start from a pack, find its
 * instance through the injected container and hand on either the instance or its price. The third
 * starts from an instance already found and picks one of its rewards, so it needs no container.
 */
#pragma once

#include "core/app/di/IInjectable.h"
#include "core/presentation/presenters/PresenterProxy.h"
#include "core/state/items/PriceInstance.h"
#include "core/state/items/ProductPackInstance.h"
#include "core/state/items/RewardInstance.h"

namespace Morvane::Core {
class ProductPackInstanceContainer;
}

namespace Morvane::Game {

/// Base of proxies that hand on something of the pack's instance.
template <class TTargetModel>
class BaseProductPackProxy : public Core::PresenterProxy<Core::ProductPack, TTargetModel>, public Core::IInjectable {
protected:
    // Looks the instance up anew on each call and keeps no copy, so the container must have been
    // injected before.
    Engine::Ref<Core::ProductPackInstance> GetInstance() const;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    Engine::Ref<Core::ProductPackInstanceContainer> _productPackInstanceContainer;
};

class ProductPackInstanceProxy final : public BaseProductPackProxy<Core::ProductPackInstance> {
private:
    Engine::Ref<Core::ProductPackInstance> GetTargetModel() const override { return GetInstance(); }
};

/// Nothing for a free pack.
class ProductPackPricePresenterProxy final : public BaseProductPackProxy<Core::PriceInstance> {
private:
    Engine::Ref<Core::PriceInstance> GetTargetModel() const override { return GetInstance()->GetPrice(); }
};

/// Hands on one reward of a pack.
class ProductPackSingleRewardProxy final
    : public Core::PresenterProxy<Core::ProductPackInstance, Core::RewardInstance> {
public:
    static void Describe(Engine::TypeBuilder<ProductPackSingleRewardProxy>& type);

private:
    Engine::Ref<Core::RewardInstance> GetTargetModel() const override
    {
        // The index counts from zero over all rewards of the pack, so 0 is the first. It has to be
        // below their number, as at() doesn't accept one past the end.
        return GetSourceModel()->GetRewards().at(_rewardIndex);
    }

    int _rewardIndex = 0;
};

}

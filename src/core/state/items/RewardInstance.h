#pragma once

#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "core/state/ISynchronizable.h"
#include "core/state/items/Reward.h"
#include "core/state/items/TransformLookupId.h"
#include "engine/Event.h"

#include <memory>

namespace Morvane::Core {

/// A reward that comes in two steps, so that it can be presented on its way.
class ICountedItemRewardReceivable {
public:
    virtual ~ICountedItemRewardReceivable() = default;

    /// It will be received when the hold, and every lock that a handler takes on it, has been released. The next save
    /// doesn't wait for that and may come at once, so a picture that flies to a counter does so afterwards.
    Engine::Event<ICountedItemRewardReceivable&, Hold&> Receiving;
    Engine::Event<ICountedItemRewardReceivable&> Received;
};

class RewardInstance : public Engine::Object,
                       public ICountedItemRewardReceivable,
                       public IInjectable,
                       public IInitable,
                       public ISynchronizable,
                       public std::enable_shared_from_this<RewardInstance> {
public:
    virtual bool CanBeReceived() = 0;
    /// Where its picture flies to.
    virtual Engine::AssetRef<TransformLookupId> GetTransformId() const = 0;
    /// A reward without a state of its own is its own copy.
    virtual std::shared_ptr<RewardInstance> Clone() { return shared_from_this(); }
    /// Takes an equal reward in; nothing for kinds that cannot grow.
    virtual void Append(const RewardInstance& /*other*/) { }
    /// Of the same kind and for the same thing, whatever the amount.
    virtual bool IsEqualTo(const RewardInstance& other) const { return this == &other; }

    void StartReceivingReward(Hold& hold);
    /// Everything or, without room for it, nothing.
    void Receive();

private:
    virtual void OnReceive() = 0;
    void Init() override { }
};

}

/*
 * Announces a reward first and takes it in later, if there is room.
 */
#include "core/state/items/RewardInstance.h"

namespace Morvane::Core {

void RewardInstance::StartReceivingReward(Hold& hold)
{
    // Keeps the hold locked until the handlers have run.
    Hold own = hold.Lock();
    Receiving.Raise(*this, hold);
    own.Release();
}

void RewardInstance::Receive()
{
    if (!CanBeReceived())
        return;
    OnReceive();
    Received.Raise(*this);
}

}

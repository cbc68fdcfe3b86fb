#pragma once

#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Event.h"
#include "engine/Object.h"
#include "engine/Ref.h"

#include <optional>
#include <vector>

namespace Morvane::Match3 {

class BaseMatch3RewardPresenter;
class CellComponent;

/// Something that the player gets on the board, during a level.
class Match3Reward : public Engine::Object {
public:
    using Cells = std::vector<Engine::Ref<CellComponent>>;

    /// Shows the reward on its way; may be none.
    virtual Engine::Ref<BaseMatch3RewardPresenter> GetPresenterPrefab() const = 0;

    /// Whether there is room for it now, beside the cells that other rewards have taken. It adds its own to them.
    virtual bool TryPrepare(Cells& takenCells) = 0;
    /// What was prepared last. It is there when everybody who heard of `Receiving` has let go.
    virtual void Give() = 0;

    Engine::Event<Match3Reward&, Core::Hold&> Receiving;
    Engine::Event<Match3Reward&> Received;

protected:
    /// Nothing is given any more once the reward itself has gone.
    template <class Action>
    void GiveLater(Action action)
    {
        _giving.emplace([this, action = std::move(action)] {
            action();
            Received.Raise(*this);
        });
        auto hold = _giving->Start();
        Receiving.Raise(*this, hold);
        hold.Release();
    }

private:
    std::optional<Core::DeferredInvocation> _giving;
};

}

/*
 * Sets the contract by which the collector questions different sources of player actions alike.
 */
#pragma once

#include "match3/board/actions/PlayerAction.h"

#include <memory>
#include <vector>

namespace Morvane::Match3 {

class IMatchProbe;

enum class PlayerActionKind { Move, Activation };

/// Lists the actions of one kind.
class IPlayerActionProvider {
public:
    virtual ~IPlayerActionProvider() = default;

    virtual PlayerActionKind GetKind() const = 0;
    virtual bool HasPlayerActions(IMatchProbe& probe) = 0;
    // Must only append, because the collector passes the same list to one provider after another.
    virtual void CollectPlayerActions(std::vector<std::shared_ptr<PlayerAction>>& actions) = 0;
};

}

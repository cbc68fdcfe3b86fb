#pragma once

namespace Morvane::Match3 {

class PlayerAction;
struct PlayerHint;

/// The hand that shows a move to players who are still learning.
class IMovePointer {
public:
    virtual ~IMovePointer() = default;

    /// Gives whether it does: players who know the game need no hand.
    virtual bool PointAt(const PlayerAction& action, const PlayerHint& hint) = 0;
    virtual void StopAnimation() = 0;
};

}

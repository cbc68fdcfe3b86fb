#pragma once

#include <optional>

namespace Morvane::Match3 {

/// Something that the player could do on the board right now.
class PlayerAction {
public:
    virtual ~PlayerAction() = default;

    /// Heavier is better. Calculated at the first question.
    float GetWeight();
    /// As if the player had done it.
    virtual void Execute() = 0;

private:
    virtual float CalculateWeight() = 0;

    std::optional<float> _weight;
};

/// For sorting: the heaviest first, weights that are no numbers after all others, missing actions last.
bool IsHeavier(PlayerAction* first, PlayerAction* second);

}

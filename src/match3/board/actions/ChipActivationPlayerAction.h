/*
 * Declares the player action for a tap on a chip, made by ChipActivationPlayerActionProvider for
 * each registered activator.
 */
#pragma once

#include "engine/Ref.h"
#include "match3/board/actions/PlayerAction.h"

namespace Morvane::Match3 {

class ChipActivator;
class ChipComponent;
class IMoveWeights;

/// Tapping a chip that does something by itself.
class ChipActivationPlayerAction final : public PlayerAction {
public:
    ChipActivationPlayerAction(ChipActivator& activator, IMoveWeights& weights);

    void Execute() override;
    ChipActivator& GetActivator() const { return *_activator; }
    Engine::Ref<ChipComponent> GetChip() const;

private:
    // Asks the weights anew on each call and keeps no result here.
    float CalculateWeight() override;

    // A reference that can become empty when the activator goes, so an action is meant for prompt
    // use.
    Engine::Ref<ChipActivator> _activator;
    Engine::Ref<IMoveWeights> _weights;
};

}

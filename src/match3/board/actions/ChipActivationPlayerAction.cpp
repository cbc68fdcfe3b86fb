/*
 * Passes each request on: execution and the chip come from the activator, the weight from the
 * shared move weights. Nothing is stored here but the two references.
 */
#include "match3/board/actions/ChipActivationPlayerAction.h"

#include "match3/board/chip/ChipActivator.h"
#include "match3/rules/IMoveWeights.h"

namespace Morvane::Match3 {

ChipActivationPlayerAction::ChipActivationPlayerAction(ChipActivator& activator, IMoveWeights& weights)
    : _activator(activator)
    , _weights(weights)
{
}

// The activator is used unchecked, so it must still exist when the action is carried out.
void ChipActivationPlayerAction::Execute() { _activator->HandleChipActivation(); }
Engine::Ref<ChipComponent> ChipActivationPlayerAction::GetChip() const { return _activator->GetChip(); }
float ChipActivationPlayerAction::CalculateWeight() { return _weights->CalculateActivationMove(*_activator); }

}

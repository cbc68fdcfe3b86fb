/*
 * Syncs the chip positions through the base and then the flag that tells
 * HiddenElementBoxChipPresenter whether to show its content.
 */
#include "match3/mechanics/blockers/HiddenElementBoxChipComponent.h"

#include "core/state/State.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(HiddenElementBoxChipComponent);

void HiddenElementBoxChipComponent::Sync(Core::State& state)
{
    BaseStubHolder::Sync(state);
    state.Sync("containsElement", _containsElement, true);
}

}

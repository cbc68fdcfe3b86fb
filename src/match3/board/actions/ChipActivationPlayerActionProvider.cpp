/*
 * Keeps a list of chip activators and turns it into player actions when the collector asks. Init
 * signs this provider up with the collector and Dispose signs it off, while activators come and go
 * through the register and unregister calls.
 */
#include "match3/board/actions/ChipActivationPlayerActionProvider.h"

#include "core/app/di/DependencyContainer.h"
#include "core/util/ListUtils.h"
#include "engine/TypeBuilder.h"
#include "match3/board/actions/ChipActivationPlayerAction.h"
#include "match3/board/actions/PlayerActionCollector.h"
#include "match3/board/chip/ChipActivator.h"
#include "match3/rules/IMoveWeights.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(ChipActivationPlayerActionProvider);

void ChipActivationPlayerActionProvider::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_collector, _weights);
}

void ChipActivationPlayerActionProvider::Init() { _collector->RegisterPlayerActionProvider(*this); }

void ChipActivationPlayerActionProvider::Dispose()
{
    if (_collector)
        _collector->UnregisterPlayerActionProvider(*this);
}

void ChipActivationPlayerActionProvider::RegisterChipActivator(ChipActivator& activator)
{
    // A second registration of the same activator adds nothing, so one chip does not yield two
    // equal actions.
    Core::ListUtils::AddUnique(_chipActivators, &activator);
}

void ChipActivationPlayerActionProvider::UnregisterChipActivator(ChipActivator& activator)
{
    std::erase(_chipActivators, &activator);
}

bool ChipActivationPlayerActionProvider::HasPlayerActions(IMatchProbe&)
{
    // Activators that went away without unregistering leave empty references, which would
    // otherwise count as possible actions. The probe is not needed, as a tap depends on no match.
    std::erase_if(_chipActivators, [](const auto& activator) { return !activator; });
    return !_chipActivators.empty();
}

void ChipActivationPlayerActionProvider::CollectPlayerActions(std::vector<std::shared_ptr<PlayerAction>>& actions)
{
    // Done before the new actions are made, because they will ask these same weights for their
    // values.
    _weights->ForgetBoard();
    for (const auto& activator : _chipActivators)
        if (activator)
            actions.push_back(std::make_shared<ChipActivationPlayerAction>(*activator, *_weights));
}

}

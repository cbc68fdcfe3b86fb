/*
 * Puts one question to the registered providers in turn, skipping references that have become
 * empty.
 */
#include "match3/board/actions/PlayerActionCollector.h"

#include <algorithm>

namespace Morvane::Match3 {

void PlayerActionCollector::UnregisterPlayerActionProvider(IPlayerActionProvider& provider)
{
    // Removes each entry for this provider, and does nothing if it was not registered.
    std::erase(_providers, Engine::Ref(provider));
}

bool PlayerActionCollector::HasPlayerActions(IMatchProbe& probe) const
{
    // Stops at the first provider that has an action, so later ones are not asked.
    return std::ranges::any_of(
        _providers, [&probe](const auto& provider) { return provider && provider->HasPlayerActions(probe); });
}

PlayerActionCollector::Actions PlayerActionCollector::CollectPlayerActions(std::optional<PlayerActionKind> kind) const
{
    Actions actions;
    for (const auto& provider : _providers)
        if (provider && (!kind || provider->GetKind() == *kind))
            provider->CollectPlayerActions(actions);
    return actions;
}

}

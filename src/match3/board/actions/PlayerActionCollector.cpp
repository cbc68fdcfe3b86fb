#include "match3/board/actions/PlayerActionCollector.h"

namespace Morvane::Match3 {

void PlayerActionCollector::UnregisterPlayerActionProvider(IPlayerActionProvider& provider)
{
    std::erase(_providers, Engine::Ref(provider));
}

bool PlayerActionCollector::HasPlayerActions(std::optional<PlayerActionKind> kind) const
{
    for (const auto& provider : _providers)
        if (provider && (!kind || provider->GetKind() == *kind) && provider->HasPlayerActions())
            return true;
    return false;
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

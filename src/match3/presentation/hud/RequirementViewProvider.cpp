/*
 * Keeps the list of providers that have signed on, and finds the one whose instance is the given
 * goal.
 */
#include "match3/presentation/hud/RequirementViewProvider.h"

#include "engine/TypeBuilder.h"
#include "match3/presentation/hud/RequirementProvider.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(RequirementViewProvider);

void RequirementViewProvider::AddProvider(RequirementProvider& provider)
{
    // Keeps a provider from being listed twice; adding it again moves it to the end.
    RemoveProvider(provider);
    _providers.emplace_back(provider);
}

void RequirementViewProvider::RemoveProvider(RequirementProvider& provider)
{
    std::erase(_providers, Engine::Ref(provider));
}

Engine::Ref<RequirementProvider> RequirementViewProvider::GetRequirementObject(
    const RequirementInstance& requirement) const
{
    // Empty references are passed over. If two providers show the same goal, the earlier in the
    // list is taken.
    const auto found = std::ranges::find_if(
        _providers, [&](const auto& each) { return each && each->GetInstance().Get() == &requirement; });
    return found == _providers.end() ? nullptr : *found;
}

}

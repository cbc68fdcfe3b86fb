/*
 * Decides which scenes that nobody holds may stay, and removes the rest. IsAllowed turns a policy,
 * the on/off switch and the memory severity into yes or no, and both preload and unload decisions
 * rest on it. No decision is stored, so a change in memory takes effect at the next call.
 */
#include "core/app/scenes/ReleasedScenes.h"

#include "core/app/scenes/SceneHandleContainer.h"
#include "core/app/scenes/SceneLoader.h"
#include "core/app/scenes/SceneTreeActivator.h"
#include "core/app/services/LowMemoryNotificationSystem.h"

#include <algorithm>

namespace Morvane::Core {

bool ReleasedScenes::IsAllowed(SceneOptimizationPolicy policy) const
{
    return IsOptimizationEnabled &&
        (policy == SceneOptimizationPolicy::Always ||
            (policy == SceneOptimizationPolicy::WhenIsNotCritical &&
                _memory.GetMemoryWarningSeverity() != MemoryWarningSeverity::Critical));
}

bool ReleasedScenes::MayBePreloaded(const std::string& scene) const
{
    const auto* entry = _dependencies.Find(scene);
    return entry && IsAllowed(entry->PreloadOptimizationPolicy);
}

bool ReleasedScenes::MayStay(const std::string& scene) const
{
    const auto* entry = _dependencies.Find(scene);
    return entry && IsAllowed(entry->UnloadOptimizationPolicy);
}

void ReleasedScenes::DropPreloadedOf(const std::string& scene)
{
    // The list is a copy, so releasing a scene in the loop doesn't disturb it.
    for (const auto& preloaded : _preloadedScenes.GetLoadedScenes()) {
        const auto* entry = _dependencies.Find(preloaded);
        if (entry && entry->MasterScene && entry->MasterScene->GetScenePath() == scene)
            _preloadedScenes.ReleaseScene(preloaded);
    }
}

void ReleasedScenes::DropPreloadedThatMayNotStay()
{
    for (const auto& preloaded : _preloadedScenes.GetLoadedScenes())
        if (!MayBePreloaded(preloaded))
            _preloadedScenes.ReleaseScene(preloaded);
}

void ReleasedScenes::SwitchOff(const std::vector<std::string>& scenes)
{
    for (const auto& scene : _dependencies.SortDependentFirst(scenes)) {
        const auto* entry = _dependencies.Find(scene);
        // Deactivating keeps the context, which pays only if the scene may stay; otherwise it is
        // disposed now and unloaded later.
        if (entry && entry->PreserveContextActive && MayStay(scene))
            _activator.DeactivateScenes({ scene });
        else
            _activator.DisposeScene(scene);
    }
}

std::vector<std::string> ReleasedScenes::CollectToUnload() const
{
    const auto released = _loader.GetReleasedScenes();
    std::vector<std::string> leaving;
    std::ranges::copy_if(released, std::back_inserter(leaving), [this](const auto& scene) { return !MayStay(scene); });
    const auto isLeaving = [&](const std::string& scene) { return std::ranges::find(leaving, scene) != leaving.end(); };
    for (const auto& scene : released) {
        const auto* entry = _dependencies.Find(scene);
        // An entry exists here: a scene without one may not stay and so is already leaving. The
        // list grows in the loop: a released shop scene whose master level is leaving goes too,
        // though its own policy would keep it.
        if (!isLeaving(scene) && entry->MasterScene && isLeaving(entry->MasterScene->GetScenePath()))
            leaving.push_back(scene);
    }
    return _dependencies.SortDependentFirst(std::move(leaving));
}

void ReleasedScenes::Unload()
{
    // A scene that goes may hold others.
    for (auto leaving = CollectToUnload(); !leaving.empty(); leaving = CollectToUnload()) {
        // All of them are disposed before the first is unloaded, dependent ones first in both
        // loops.
        for (const auto& scene : leaving)
            _activator.DisposeScene(scene);
        for (const auto& scene : leaving)
            _loader.UnloadScene(scene);
    }
}

}

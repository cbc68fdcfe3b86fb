/*
 * Answers questions about how scenes hang together from two lists of entries, one by scene and one
 * by folder. The other queries look up their entries through Find and follow parts or dependencies
 * from scene to scene by path. A scene without an entry simply leads no further, and paths already
 * met are skipped, so circular entries don't loop for ever.
 */
#include "core/app/scenes/LoadingDependenciesData.h"

#include "engine/TypeBuilder.h"
#include "engine/content/FieldValue.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(LoadingDependenciesData);

void SceneDependencies::Describe(Engine::TypeBuilder<SceneDependencies>& type)
{
    type.Field("_scene", &SceneDependencies::Scene)
        .Field("_folderPath", &SceneDependencies::FolderPath)
        .Field("_parts", &SceneDependencies::Parts)
        .Field("_dependencies", &SceneDependencies::Dependencies)
        .Field("_masterScene", &SceneDependencies::MasterScene)
        .Field("_preloadOptimizationPolicy", &SceneDependencies::PreloadOptimizationPolicy)
        .Field("_unloadOptimizationPolicy", &SceneDependencies::UnloadOptimizationPolicy)
        .Field("_preserveContextActive", &SceneDependencies::PreserveContextActive)
        .Field("_isStatic", &SceneDependencies::IsStatic);
}

void LoadingDependenciesData::Describe(Engine::TypeBuilder<LoadingDependenciesData>& type)
{
    type.Field("_scenesDependencies", &LoadingDependenciesData::_scenesDependencies)
        .Field("_sceneFoldersDependencies", &LoadingDependenciesData::_sceneFoldersDependencies);
}

const SceneDependencies* LoadingDependenciesData::Find(std::string_view scene) const
{
    for (const auto& entry : _scenesDependencies)
        if (entry.Scene && entry.Scene->GetScenePath() == scene)
            return &entry;
    // The first folder that matches wins, not the longest, so a nested folder must be listed
    // before the one around it. The test is a plain prefix: "a/b" also matches "a/bc/x".
    for (const auto& entry : _sceneFoldersDependencies)
        if (scene.starts_with(entry.FolderPath))
            return &entry;
    return nullptr;
}

std::vector<std::string> LoadingDependenciesData::CollectParts(const std::string& scene) const
{
    std::vector<std::string> tree;
    const auto collect = [&](const auto& self, const std::string& each) -> void {
        // Ends circles of parts and keeps a part shared by two scenes from appearing twice.
        if (std::ranges::find(tree, each) != tree.end())
            return;
        tree.push_back(each);
        if (const auto* entry = Find(each))
            for (const auto& part : entry->Parts)
                self(self, part->GetScenePath());
    };
    collect(collect, scene);
    return tree;
}

std::vector<std::string> LoadingDependenciesData::CollectDependencies(const std::string& scene) const
{
    std::vector<std::string> needed;
    // The scene counts as visited from the start, so it stays out of the result even when a
    // dependency needs it back.
    std::vector<std::string> visited { scene };
    const auto collect = [&](const auto& self, const std::string& each) -> void {
        const auto* entry = Find(each);
        if (!entry)
            return;
        for (const auto& dependency : entry->Dependencies) {
            const auto& path = dependency->GetScenePath();
            if (std::ranges::find(visited, path) != visited.end())
                continue;
            visited.push_back(path);
            self(self, path);
            // Added only after its own dependencies: if A needs B and B needs C, the result for A
            // is C, B. Parts are not followed here.
            needed.push_back(path);
        }
    };
    collect(collect, scene);
    return needed;
}

// True when the scene needs the other, directly or through further scenes, or is a part of it at
// any depth. It is also true for a scene and itself, since CollectParts includes its start.
bool LoadingDependenciesData::MustGoBefore(const std::string& scene, const std::string& other) const
{
    const auto add = [](std::vector<std::string>& scenes, const std::vector<SceneReferenceRef>& more) {
        for (const auto& each : more)
            if (std::ranges::find(scenes, each->GetScenePath()) == scenes.end())
                scenes.push_back(each->GetScenePath());
    };
    // Needed is a dependency with all that it consists of and needs itself; the scene's own parts are not.
    std::vector<std::string> needed;
    if (const auto* entry = Find(scene))
        add(needed, entry->Dependencies);
    // Goes by index because the loop appends to the list while walking it.
    for (size_t i = 0; i < needed.size(); ++i) {
        if (needed[i] == other)
            return true;
        if (const auto* entry = Find(std::string(needed[i]))) {
            add(needed, entry->Dependencies);
            add(needed, entry->Parts);
        }
    }
    const auto partsOfOther = CollectParts(other);
    return std::ranges::find(partsOfOther, scene) != partsOfOther.end();
}

std::vector<std::string> LoadingDependenciesData::SortDependentFirst(std::vector<std::string> scenes) const
{
    std::vector<std::string> sorted;
    while (!scenes.empty()) {
        const auto isFree = [&](const std::string& scene) {
            return std::ranges::none_of(
                scenes, [&](const auto& other) { return other != scene && MustGoBefore(other, scene); });
        };
        // Takes the first free scene, which keeps the given order where nothing else decides. If A
        // needs B and C is a part of A, then B, A, C becomes C, A, B.
        auto next = std::ranges::find_if(scenes, isFree);
        if (next == scenes.end())
            next = scenes.begin(); // they depend on each other; any order will do
        sorted.push_back(std::move(*next));
        scenes.erase(next);
    }
    return sorted;
}

}

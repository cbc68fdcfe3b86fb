#pragma once

#include "core/app/scenes/SceneReference.h"

#include <string_view>
#include <vector>

namespace Morvane::Core {

/// How far a scene may be loaded ahead of need, or stay loaded after its release.
enum class SceneOptimizationPolicy { DoNotOptimize = 0, WhenIsNotCritical = 1, Always = 2 };

/// How one scene, or every scene below a folder, hangs together with others.
struct SceneDependencies {
    static void Describe(Engine::TypeBuilder<SceneDependencies>& type);

    SceneReferenceRef Scene;
    std::string FolderPath; ///< instead of the scene
    std::vector<SceneReferenceRef> Parts; ///< come and go with the scene
    /// Their contexts are the parents of the scene's. The static ones are loaded before it and stay for good, the
    /// others must be loaded already.
    std::vector<SceneReferenceRef> Dependencies;
    SceneReferenceRef MasterScene; ///< neither preloaded nor released does this scene outlive it
    SceneOptimizationPolicy PreloadOptimizationPolicy = SceneOptimizationPolicy::WhenIsNotCritical;
    SceneOptimizationPolicy UnloadOptimizationPolicy = SceneOptimizationPolicy::DoNotOptimize;
    bool PreserveContextActive = false; ///< a released scene that stays loaded keeps its context
    bool IsStatic = false;
};

/// The scenes of the game and what they need of each other.
class LoadingDependenciesData final : public BaseScriptableObject {
public:
    static void Describe(Engine::TypeBuilder<LoadingDependenciesData>& type);

    /// An entry for the scene itself goes before one for its folder. None when there is neither.
    const SceneDependencies* Find(std::string_view scene) const;

    /// The scene with its parts, theirs and so on; the scene itself first.
    std::vector<std::string> CollectParts(const std::string& scene) const;
    /// Everything that the scene needs, each before those that need it, without the scene itself.
    std::vector<std::string> CollectDependencies(const std::string& scene) const;
    /// Each scene before those it depends on and those it is a part of; the others keep their order.
    std::vector<std::string> SortDependentFirst(std::vector<std::string> scenes) const;

private:
    bool MustGoBefore(const std::string& scene, const std::string& other) const;

    std::vector<SceneDependencies> _scenesDependencies;
    std::vector<SceneDependencies> _sceneFoldersDependencies;
};

}

#pragma once

#include "core/app/scenes/LoadingSystem.h"

#include "core/app/di/DependencyInstaller.h"
#include "core/app/di/ObjectLifetimeHandler.h"
#include "core/app/di/ProjectContext.h"
#include "core/app/di/SceneContext.h"
#include "core/app/scenes/ISceneLoadable.h"
#include "core/app/scenes/SceneLoader.h"
#include "core/app/scenes/SceneRoot.h"
#include "core/app/services/LowMemoryNotificationSystem.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "support/LogWatch.h"

#include <gtest/gtest.h>

#include <map>

namespace Morvane::Core {

/// Sets a field that content would set.
template <class T, class Value>
void SetSceneField(T& object, const char* field, Value value)
{
    *static_cast<Value*>(Engine::TypeOf<T>().FindField(field)->GetAddress(static_cast<Engine::Object*>(&object))) =
        std::move(value);
}

/// Ends when the test says so.
class TimedProcess final : public BaseAsyncProcess {
public:
    float GetProgress() const override { return IsCompleted() ? 1 : 0; }
    void Complete() { OnCompleted(); }
    void Fail() { OnErrorOccured(std::make_exception_ptr(Engine::InvalidOperationError("broken")), Report::Silent); }
};

/// Binds what the test's project needs.
class LoadingInstaller final : public DependencyInstaller {
public:
    void InstallBindings(Context& context) override;
};

/// Content that needs a while, or cannot be loaded at all.
class SlowContent final : public BaseBehaviour, public ISceneLoadable {
public:
    AsyncProcess Load() override;

    static inline bool IsBroken = false;
    static inline AsyncProcess Work;
};

/// A project context with the loading system, and scenes that exist by name only.
class LoadingTest : public testing::Test {
protected:
    LoadingTest()
    {
        SlowContent::IsBroken = false;
        SlowContent::Work = nullptr;
        Engine::Clock::SetFixedStep(1 / 60.f);
        World.CreateScene("Entry", "Entry");
        SceneLoader::Source = [this](const std::string& scene) {
            const auto process = std::make_shared<TimedProcess>();
            _arriving.emplace_back(scene, process);
            return process;
        };
    }
    ~LoadingTest() override { Engine::Clock::SetFixedStep({}); }

    /// For more that lives as long as the game.
    virtual void AddServices(Engine::SceneObject&) { }

    struct SceneDescription {
        std::vector<std::string> Dependencies = {};
        std::vector<std::string> Parts = {};
        bool IsStatic = false;
        SceneOptimizationPolicy UnloadPolicy = SceneOptimizationPolicy::DoNotOptimize;
    };

    void StartProject(const std::map<std::string, SceneDescription>& scenes)
    {
        std::vector<SceneDependencies> entries;
        for (const auto& [name, scene] : scenes) {
            SceneDependencies entry;
            entry.Scene = Name(name);
            for (const auto& each : scene.Dependencies)
                entry.Dependencies.push_back(Name(each));
            for (const auto& each : scene.Parts)
                entry.Parts.push_back(Name(each));
            entry.IsStatic = scene.IsStatic;
            entry.UnloadOptimizationPolicy = scene.UnloadPolicy;
            entries.push_back(std::move(entry));
        }
        const auto data = std::make_shared<LoadingDependenciesData>();
        SetSceneField(*data, "_scenesDependencies", std::move(entries));

        auto& object = Engine::SceneObject::Create("Project");
        object.SetActive(false);
        auto& context = object.Add<ProjectContext>();
        SetSceneField(
            context, "_installers", std::vector<Engine::Ref<DependencyInstaller>> { object.Add<LoadingInstaller>() });
        SetSceneField(object.Add<ObjectLifetimeHandler>(), "_objectsCollectionType",
            ObjectLifetimeHandler::ObjectsCollectionType::Prefab);
        Loading = object.Add<LoadingSystem>();
        SetSceneField(*Loading, "_dependenciesData", Engine::AssetRef<LoadingDependenciesData>(data));
        object.Add<LoadingPrioritySystem>();
        Memory = object.Add<LowMemoryNotificationSystem>();
        AddServices(object);
        World.Keep(object);
        object.SetActive(true);
    }

    void Run(int frames = 1)
    {
        for (; frames > 0; --frames) {
            for (const auto& [scene, process] : std::exchange(_arriving, {}))
                Arrive(scene, *process);
            World.Frame();
        }
    }

    /// What the loading system says about its loads, without its own name.
    std::string TakeMoments()
    {
        std::string moments;
        for (const auto& text : Log.Take())
            if (text.starts_with("[LoadingSystem] "))
                moments += text.substr(16) + "\n";
        return moments;
    }
    std::vector<std::string> GetOpenScenes()
    {
        std::vector<std::string> names;
        for (const auto* scene : World.GetScenes())
            names.push_back(scene->GetName());
        return names;
    }

    LogWatch Log;
    Engine::World World;
    Engine::Ref<LoadingSystem> Loading;
    Engine::Ref<LowMemoryNotificationSystem> Memory;

private:
    SceneReferenceRef Name(const std::string& scene)
    {
        const auto reference = std::make_shared<SceneReference>();
        SetSceneField(*reference, "_scene", scene);
        return reference;
    }

    void Arrive(const std::string& name, TimedProcess& process)
    {
        if (name == "Missing")
            return process.Fail();
        std::vector<std::unique_ptr<Engine::SceneObject>> roots;
        auto& context = *roots.emplace_back(std::make_unique<Engine::SceneObject>("Context"));
        SetSceneField(context.Add<SceneRoot>(), "_rootType", SceneRootType::Context);
        context.Add<SceneContext>();
        context.Add<ObjectLifetimeHandler>();
        auto& main = *roots.emplace_back(std::make_unique<Engine::SceneObject>("Main"));
        main.Add<SceneRoot>();
        if (name == "Slow")
            main.Add<SlowContent>();
        World.Open(World.CreateScene(name, name), std::move(roots));
        process.Complete();
    }

    std::vector<std::pair<std::string, std::shared_ptr<TimedProcess>>> _arriving;
};

}

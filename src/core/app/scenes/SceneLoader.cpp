#include "core/app/scenes/SceneLoader.h"

#include "core/app/async/CompletedAsyncProcess.h"
#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/World.h"

namespace Morvane::Core {

SceneLoader::SceneLoader()
{
    for (const auto* scene : Engine::World::Current().GetScenes())
        _scenes.Add(
            scene->GetPath(), std::make_shared<LoadedScene>(LoadedScene { CompletedAsyncProcess::GetInstance() }));
}

ResourceHandle SceneLoader::LoadScene(const std::string& scene)
{
    auto& entry = _scenes[scene];
    if (!entry) {
        entry = std::make_shared<LoadedScene>();
        entry->LoadingProcess = Source(scene);
        entry->LoadingProcess->DoWhenCompleted({ *this, [this, scene] { OnLoadEnded(scene); } });
        entry->LoadingProcess->DoWhenErrorOccured({ *this, [this, scene](const auto&) { _scenes.Remove(scene); } });
    }
    ++entry->Holders;
    return { entry->LoadingProcess, Token([loader = Engine::Ref(this), scene, entry] {
                if (loader)
                    loader->OnHolderGone(scene, *entry);
            }) };
}

void SceneLoader::OnHolderGone(const std::string& scene, LoadedScene& loaded)
{
    if (--loaded.Holders == 0 && IsReleased(scene))
        SceneReleased.Raise(scene);
}

void SceneLoader::OnLoadEnded(const std::string& scene)
{
    if (IsReleased(scene))
        SceneReleased.Raise(scene);
}

void SceneLoader::UnloadScene(const std::string& scene)
{
    auto* loaded = GetScene(scene);
    if (!loaded) {
        Engine::Log::Error("Scene " + scene + " is not loaded using SceneLoader.");
        return;
    }
    SceneUnloading.Raise(scene);
    _scenes.Remove(scene);
    Engine::World::Current().CloseScene(*loaded);
}

Engine::Scene* SceneLoader::GetScene(const std::string& scene) const
{
    const auto* entry = _scenes.Find(scene);
    return entry && (*entry)->LoadingProcess->IsCompleted() ? Engine::World::Current().FindSceneByPath(scene) : nullptr;
}

std::vector<std::string> SceneLoader::GetLoadedScenes() const
{
    std::vector<std::string> scenes;
    for (const auto& [scene, loaded] : _scenes)
        if (loaded->LoadingProcess->IsCompleted())
            scenes.push_back(scene);
    return scenes;
}

bool SceneLoader::IsReleased(const std::string& scene) const
{
    const auto* entry = _scenes.Find(scene);
    return entry && (*entry)->Holders == 0 && (*entry)->LoadingProcess->IsCompleted();
}

std::vector<std::string> SceneLoader::GetReleasedScenes() const
{
    auto scenes = GetLoadedScenes();
    std::erase_if(scenes, [this](const auto& scene) { return !IsReleased(scene); });
    return scenes;
}

}

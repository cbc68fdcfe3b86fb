/*
 * Keeps a count of holders for each open scene. LoadScene opens a scene on first demand and gives
 * a token that lowers the count when it goes. At zero the scene stays open and listed;
 * SceneReleased only reports it, and UnloadScene is a separate call that closes it.
 */
#include "core/app/scenes/SceneLoader.h"

#include "engine/Error.h"
#include "engine/World.h"
#include "engine/content/AssetStore.h"
#include "engine/content/ContentParser.h"

namespace Morvane::Core {

namespace {

    void AddTemplates(const Engine::ContentValue& object, std::vector<std::string>& templates)
    {
        // A parent's template comes before those of its children, and a name used twice is listed
        // twice.
        if (const auto* name = object.Find("template"))
            templates.push_back(name->AsText());
        if (const auto* children = object.Find("children"))
            for (const auto& child : children->AsList())
                AddTemplates(child, templates);
    }

}

SceneLoader::SceneLoader()
{
    // Zero holders, so these scenes can be taken up by LoadScene without being opened again.
    for (const auto* scene : Engine::World::Current().GetScenes())
        _holders.Add(scene->GetPath(), 0);
}

std::vector<std::string> SceneLoader::GetTemplates(const std::string& scene) const
{
    std::vector<std::string> templates;
    if (IsSceneLoaded(scene))
        return templates;
    try {
        const auto file = Engine::ContentParser::Parse(Engine::AssetStore::Current().ReadText(scene + ".json"));
        for (const auto& object : file.Get("objects").AsList())
            AddTemplates(object, templates);
    } catch (const Engine::Error&) {
        // Whoever opens the scene hears what is wrong with it.
    }
    return templates;
}

Token SceneLoader::LoadScene(const std::string& scene)
{
    if (!IsSceneLoaded(scene)) {
        if (!Engine::AssetStore::Current().OpenScene(scene))
            throw Engine::IOError("The scene " + scene + " can't be opened");
        // Entered only after the scene has opened: a failed attempt leaves no entry behind, and
        // the next call tries again.
        _holders.Add(scene, 0);
    }
    ++_holders[scene];
    return Token([loader = Engine::Ref(this), scene] {
        // The token may outlive the loader, and then there is no count left to lower.
        if (loader && --loader->_holders[scene] == 0)
            loader->SceneReleased.Raise(scene);
    });
}

void SceneLoader::UnloadScene(const std::string& scene)
{
    // Raised first, while GetScene still finds the scene for the listeners. The scene must be
    // open, since the result of the search is used unchecked.
    SceneUnloading.Raise(scene);
    _holders.Remove(scene);
    Engine::World::Current().CloseScene(*Engine::World::Current().FindSceneByPath(scene));
}

Engine::Scene* SceneLoader::GetScene(const std::string& scene) const
{
    return IsSceneLoaded(scene) ? Engine::World::Current().FindSceneByPath(scene) : nullptr;
}

std::vector<std::string> SceneLoader::GetLoadedScenes() const
{
    std::vector<std::string> scenes;
    for (const auto& [scene, holders] : _holders)
        scenes.push_back(scene);
    return scenes;
}

bool SceneLoader::IsReleased(const std::string& scene) const
{
    const auto* holders = _holders.Find(scene);
    return holders && *holders == 0;
}

std::vector<std::string> SceneLoader::GetReleasedScenes() const
{
    std::vector<std::string> scenes;
    for (const auto& [scene, holders] : _holders)
        if (holders == 0)
            scenes.push_back(scene);
    return scenes;
}

}

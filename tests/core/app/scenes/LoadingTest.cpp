/*
 * Builds a whole project out of JSON text for the loading tests: scene files in a content folder,
 * assets that name them, and a kept object with the loading system. StartProject comes first,
 * since it sets the pointers the tests work with; Run then turns frames, and TakeMoments and
 * GetOpenScenes tell what came of it.
 */
#include "core/app/scenes/LoadingTest.h"

#include "core/app/di/Context.h"
#include "core/app/screens/LoadingPresenter.h"
#include "core/app/screens/LoadingScreenLockHelper.h"
#include "engine/TypeBuilder.h"

#include <fstream>

namespace Morvane::Core {

REGISTER_TYPE(LoadingInstaller);
REGISTER_TYPE(SlowContent);

void LoadingInstaller::InstallBindings(Context& context)
{
    context.BindSceneComponents<LoadingSystem, LoadingPrioritySystem, LowMemoryNotificationSystem, LoadingPresenter,
        LoadingScreenLockHelper>();
}

AsyncProcess SlowContent::Load()
{
    // Asked before the work is handed out, so a broken scene fails whatever the work is.
    if (IsBroken)
        throw Engine::InvalidOperationError("no such room");
    return Work;
}

LoadingTest::LoadingTest()
{
    // Both are static and would carry over from the test before.
    SlowContent::IsBroken = false;
    SlowContent::Work = nullptr;
    Engine::AssetStore::SetFolder(_content.Path);
    World->CreateScene("Entry", "Entry");
}

LoadingTest::~LoadingTest() { Engine::AssetStore::SetFolder({}); }

// The components follow the SceneRoot inside its list, so the text is either empty or begins with
// a comma.
void LoadingTest::WriteScene(const std::string& name, const std::string& components)
{
    // The temporary stream closes at the end of the statement, so the file is complete before it
    // is loaded.
    std::ofstream(_content.Path / (name + ".json"))
        << R"({ "type": "Scene", "objects": [
        { "name": "Context", "components": [
            { "type": "SceneRoot", "_rootType": "Context" }, { "type": "SceneContext" }, { "type": "ObjectLifetimeHandler" } ] },
        { "name": "Main", "components": [ { "type": "SceneRoot" })"
        << components << " ] } ] }";
}

void LoadingTest::StartProject(const std::map<std::string, std::string>& scenes, const std::string& components)
{
    std::string entries;
    // An entry holds further JSON fields: Core with "_isStatic": true becomes { "_scene":
    // "names/Core", "_isStatic": true }. The map sorts by name, so the entries don't follow the
    // order written in a test.
    for (const auto& [name, entry] : scenes) {
        WriteScene(name, name == "Slow" ? R"(, { "type": "SlowContent" })" : "");
        LoadAsset("names/" + name, R"({ "type": "SceneReference", "_scene": ")" + name + "\" }");
        entries += (entries.empty() ? "" : ", ") + (R"({ "_scene": "names/)" + name) + "\"" +
            (entry.empty() ? "" : ", ") + entry + " }";
    }
    LoadAsset("scenes", R"({ "type": "LoadingDependenciesData", "_scenesDependencies": [ )" + entries + " ] }");

    // Loaded after the assets, because its loading system refers to "scenes" by name.
    auto& project = Load(R"({ "name": "Project", "components": [ { "type": "LoadingInstaller" },
        { "type": "ProjectContext", "_installers": [ "@Project:LoadingInstaller" ] },
        { "type": "ObjectLifetimeHandler", "_objectsCollectionType": "Prefab" }, { "type": "LoadingPrioritySystem" },
        { "type": "LowMemoryNotificationSystem" }, { "type": "LoadingSystem", "_dependenciesData": "scenes" })" +
        components + " ] }");
    World->Keep(project);
    Loading = project.Get<LoadingSystem>();
    Memory = project.Get<LowMemoryNotificationSystem>();
}

void LoadingTest::Run(int frames)
{
    for (; frames > 0; --frames)
        World->Frame();
}

std::string LoadingTest::TakeMoments()
{
    // The prefix cut off below is 16 characters long with its space. Other messages are lost, as
    // Take empties the log.
    std::string moments;
    for (const auto& text : Log.Take())
        if (text.starts_with("[LoadingSystem] "))
            moments += text.substr(16) + "\n";
    return moments;
}

std::vector<std::string> LoadingTest::GetOpenScenes() const
{
    std::vector<std::string> names;
    for (const auto* scene : World->GetScenes())
        names.push_back(scene->GetName());
    return names;
}

}

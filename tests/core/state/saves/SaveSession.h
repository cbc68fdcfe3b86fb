/*
 * Gives the save tests a small game to run and objects to save in it. A session builds the scene,
 * the manager, the groups and the container in its constructor; the test then registers objects
 * and sets converters, and Start injects, initializes and activates it all. Destroying the session
 * disposes of its parts, which saves a last time. The fixture supplies the temporary folder and
 * the log, and the saved objects leave their content to the test.
 */
#pragma once

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/ObjectLifetime.h"
#include "core/app/services/LowMemoryNotificationSystem.h"
#include "core/state/IStateInitializationHandler.h"
#include "core/state/JsonNodeSerializer.h"
#include "core/state/State.h"
#include "core/state/saves/SaveConversionSystem.h"
#include "core/state/saves/SaveGroup.h"
#include "core/state/saves/SaveManager.h"
#include "engine/World.h"
#include "engine/content/EnumNames.h"
#include "engine/platform/DataFolder.h"
#include "support/Fields.h"
#include "support/LogWatch.h"
#include "support/TemporaryFolder.h"

#include <gtest/gtest.h>

#include <functional>
#include <string>
#include <vector>

namespace Morvane::Core {

/// A converter made of one function.
struct TestConverter final : ISaveConverter {
    using Body = std::function<void(const SaveTrees&, ModifiedGroups&)>;

    TestConverter(SaveVersion version, Body body)
        : Version(version)
        , Convert(std::move(body))
    {
    }
    SaveVersion GetVersion() const override { return Version; }
    void ConvertSaves(const SaveTrees& trees, ModifiedGroups& modified) override { Convert(trees, modified); }

    SaveVersion Version;
    Body Convert;
};

struct TestConverters final : IConvertersFactory {
    std::vector<std::unique_ptr<ISaveConverter>> CreateConverters(const SaveVersion&, const SaveVersion&) override
    {
        // Both versions are ignored and all converters are given in the order of the test, so
        // choosing and sorting them is left to the conversion system. They are copies, so a later
        // import can ask for them again.
        std::vector<std::unique_ptr<ISaveConverter>> converters;
        for (const auto& converter : All)
            converters.push_back(std::make_unique<TestConverter>(converter.Version, converter.Convert));
        return converters;
    }

    std::vector<TestConverter> All;
};

/// One run of a game that does nothing but save: add objects, `Start` it, and let it go.
class SaveSession {
public:
    explicit SaveSession(const std::filesystem::path& folder, const std::string& version = "1.0.0")
    {
        // This is set for the whole process, so sessions have to follow one another and not
        // overlap.
        Engine::DataFolder::Set(folder);
        auto root = std::make_unique<Engine::SceneObject>("Root");
        // The root stays inactive while it is filled, so that the groups are enabled only in
        // Start, when their dependencies are there.
        root->SetActive(false);
        Root = Engine::SceneObject::Place(std::move(root));
        Manager = Root->Add<SaveManager>();
        SetField(*Manager, "_pathes",
            KeyValueList<SaveGroupKind, std::string> { { SaveGroupKind::Global, "global.json" },
                { SaveGroupKind::Location, "location.json" }, { SaveGroupKind::Version, "version.json" } });
        Container.Bind(*Manager);
        Container.Bind<INodeSerializer>(std::make_shared<JsonNodeSerializer>());
        Container.Bind(Root->Add<LowMemoryNotificationSystem>());
        // The factory is shared with the session, so a test can still fill its list until Start.
        Container.Bind(std::make_shared<SaveConversionSystem>(Manager, Converters, SaveVersion(version)));
        // The tests rely on this order: Groups[0] is Global and Groups[1] is Location.
        Groups = { AddGroup(SaveGroupKind::Global), AddGroup(SaveGroupKind::Location) };
        // Global is the only group bound, so an injected object such as ExitGameTimeTracker saves
        // itself there.
        Container.Bind(*Groups[0]);
    }
    // Runs while the members are all still alive, which the last save needs.
    ~SaveSession() { Lifetime.Dispose(); }

    void Start()
    {
        // The order matters: activating the root enables the groups, and they need the injected
        // manager to register with.
        Container.InjectGameObject(*Root);
        Lifetime.Initialize({ Root });
        Root->SetActive(true);
    }

    /// Plays on until the game has put the text into the file by itself, and all that belongs to it into others.
    bool WaitUntilSaved(const std::string& file, std::string_view text)
    {
        constexpr double MostSeconds = 10;
        const Engine::FileFolder folder(Engine::DataFolder::Get());
        const double begin = Engine::Clock::GetRealTime();
        // The text alone is not enough: as long as the file named announced exists, the other
        // files of the same save may not be in place.
        while (!folder.Exists(file) || folder.Read(file).find(text) == text.npos || folder.Exists("announced")) {
            // Measured in real time, so that a save which never comes ends the wait after 10
            // seconds.
            if (Engine::Clock::GetRealTime() > begin + MostSeconds)
                return false;
            World.Frame();
        }
        return true;
    }

    Engine::Ref<SaveGroup> AddGroup(SaveGroupKind kind)
    {
        auto& group = Engine::SceneObject::Create(Engine::GetEnumName(kind), Root.Get()).Add<SaveGroup>();
        SetField(group, "_group", kind);
        return group;
    }

    // Members are destroyed from the last to the first, so the world outlives the objects and the
    // container.
    Engine::World World;
    std::shared_ptr<TestConverters> Converters = std::make_shared<TestConverters>();
    Engine::Ref<Engine::SceneObject> Root;
    Engine::Ref<SaveManager> Manager;
    std::vector<Engine::Ref<SaveGroup>> Groups;
    DependencyContainer Container;
    ObjectLifetime Lifetime;
};

/// Looks into the folder in which its games save.
class SaveFolderTest : public testing::Test {
protected:
    /// Without the mark, the line feeds and the indents.
    std::string ReadCompact(const std::string& name) const
    {
        // Cuts the three bytes of the mark without checking for them, so it suits files the game
        // has written, not those a test wrote without a mark.
        std::string text = _files.Read(name).substr(3);
        // Spaces inside texts go as well, as in a date with a time.
        std::erase_if(text, [](char each) { return each == '\n' || each == ' '; });
        return text;
    }

    LogWatch _log;
    TemporaryFolder _folder;
    // Has to stay below _folder, whose path it is built from.
    Engine::FileFolder _files { _folder.Path };
};

/// A saved object whose body is the test's.
struct SavedThing final : ISynchronizable, IStateInitializationHandler {
    explicit SavedThing(std::function<void(State&)> body)
        : Body(std::move(body))
    {
    }
    void Sync(State& state) override { Body(state); }
    void OnStateInitialized() override { ++InitializedCount; }

    std::function<void(State&)> Body;
    int InitializedCount = 0;
};

class SavedComponent final : public BaseBehaviour, public ISynchronizable {
public:
    void Sync(State& state) override { state.Sync("count", Count); }

    int Count = 0;
};

}

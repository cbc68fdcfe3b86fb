/*
 * Builds a small but complete story from JSON strings and lets tests play it. The constructor
 * registers the assets, places an inactive "Story" object under Root and binds its managers in the
 * container. Start loads and activates that object and only then places "Home", whose controller
 * gives access to the running episode machine. Raise, StartQuest and FinishActivity each send an
 * event and then run frames so that the machines can react. Assets refer to each other by path, so
 * a path must be spelled the same wherever it appears.
 */
#include "game/progression/StorySession.h"

#include "engine/content/ContentParser.h"
#include "engine/content/TreeReader.h"

namespace Morvane::Game {

namespace {

    /// A machine as a template of its own.
    void AddMachine(const std::string& name, const std::string& states)
    {
        // The states are pasted unchecked between the brackets, so they must be JSON objects
        // separated by commas, without a comma at the end.
        Core::ItemSession::AddAsset<Engine::Asset>(name,
            R"({ "type": "Template", "object": { "components": [ { "type": "FSMLifetimeHandler" },
                { "type": "Fsm", "states": [ )" +
                states + " ] } ] } }");
    }

    // The fields are pasted right before the closing brace, so they must be empty or begin with a
    // comma. All quests share one activity machine, one group and one event for changes of state.
    void AddQuest(const std::string& name, const std::string& fields)
    {
        Core::ItemSession::AddAsset<QuestAsset>("quests/" + name,
            R"({ "type": "QuestAsset", "_activityFSMPrefab": "machines/activity", "_activityStartEvent": "events/play",
                 "_activityMode": "modes/quest", "_questGroup": "groups/story", "_questStateChanged": "events/quest-state" )" +
                fields + "}");
    }

    // Makes two assets for one name: "arrival" gives "episodes/ids/arrival" and
    // "episodes/arrival". A chapter names its default episode by the first, while the steps of its
    // machine name the second. The quests are a list of quoted paths.
    void AddEpisode(const std::string& name, const std::string& quests)
    {
        Core::ItemSession::AddAsset<Engine::Asset>("episodes/ids/" + name, R"({ "type": "ProgressionEpisodeId" })");
        Core::ItemSession::AddAsset<Engine::Asset>("episodes/" + name,
            R"({ "type": "ProgressionEpisodeData", "_episodeId": "episodes/ids/)" + name +
                R"(", "_episodeFSMPrefab": "machines/episode", "_questsToActivate": [ )" + quests +
                R"( ], "_actualQuestGroup": "groups/story", "_episodeChangedEventAsset": "events/episode-changed",
                "_completionEventAsset": "events/episode-completed" })");
    }

}

StorySession::StorySession(const std::filesystem::path& folder)
    : ItemSession(folder)
{
    // 150 coins pay for one wash at 100 and leave 50, too few for another. The coins come before
    // AddContent, whose price for the wash refers to them.
    Coins = AddItem("Coins", R"("_startCount": 150, "_maxCount": 1000)");
    Container.Bind(Coins, "Soft");
    AddContent();

    auto& services = Engine::SceneObject::Create("Services");
    Container.Bind(services.Add<Core::LoadingSystem>());
    Container.Bind(Root->Add<Core::DebugStatesSystem>());
    Container.Bind(Root->Add<Core::GameControlsSystem>());
    Container.Bind(Root->Add<Core::InputLockSystem>());
    Container.Bind(AddAsset<ProgressionChapterDataContainer>(
        "chapters", R"({ "type": "ProgressionChapterDataContainer", "_objects": [ "chapters/first" ] })"));

    // The object is inactive, so that Start can load its components before they become active. A
    // reference such as "@Story:Fsm" points to a component within this same tree. The rewards
    // stand at 0.33 and 1, so the first of three equal quests already earns the early pack.
    const auto story = Engine::ContentParser::Parse(R"({ "name": "Story", "active": false, "components": [
        { "type": "FSMLifetimeHandler" },
        { "type": "Fsm", "states": [ { "name": "First", "steps": [
            { "type": "ProgressionChapterAction", "asset": "chapters/first" } ] } ] },
        { "type": "ProgressionManager", "_chaptersFsm": "@Story:Fsm", "_defaultChapter": "chapters/ids/first",
          "_episodeChangedAsset": "events/episode-changed" },
        { "type": "PetManager", "_petPrefabsFactory": "pets", "_petModifiersContainer": "modifiers",
          "_defaultPetTransform": "@Story" },
        { "type": "QuestManager", "_questsContainer": "quests", "_questActivityCompletedEventAsset": "events/quest-done",
          "_questsLoadedEventAsset": "events/quests-loaded", "_questsActivatedEventAsset": "events/quests-activated",
          "_selectedQuestAsset": "variables/selected", "_questGroupProgressValueAsset": "variables/progress",
          "_progressionStateChangedEventAsset": "events/episode-changed",
          "_questGroupRewardsMap": [ { "QuestGroup": "groups/story", "QuestCountRewards": [
            { "ProgressPercent": 0.33, "ProductPack": "packs/early" }, { "ProgressPercent": 1, "ProductPack": "packs/late" } ] } ] },
        { "type": "HasPossibleQuestsToCompleteDelegate", "_questsActivated": "events/quests-activated",
          "_questStateChanged": "events/quest-state" } ] })");
    auto object = Engine::TreeReader("test").Read(story);
    // The object is moved into its place, so the components must be taken from what Place returns
    // and no longer from the object.
    const Engine::Ref placed = Engine::SceneObject::Place(std::move(object), Root.Get());
    Progression = placed->Get<ProgressionManager>();
    Quests = placed->Get<QuestManager>();
    Possible = placed->Get<HasPossibleQuestsToCompleteDelegate>();
    Container.Bind(*Progression);
    Container.Bind(*Quests);
    _pets = placed->Get<PetManager>();
    Container.Bind(*_pets);
}

void StorySession::AddContent()
{
    // Raise puts the same "events/" before a name, so an event that a test wants to raise has to
    // be listed here.
    for (const std::string event : { "episode-changed", "episode-completed", "chapter-completed", "quest-state",
             "quest-done", "quest-fulfilled", "quests-loaded", "quests-activated" })
        AddAsset<Engine::Asset>("events/" + event, R"({ "type": "DataVariableAssetEvent" })");
    AddAsset<Engine::Asset>("events/play", R"({ "type": "EventId", "_eventName": "Play" })");
    AddAsset<Engine::Asset>("variables/selected", R"({ "type": "DataVariableQuestAsset" })");
    AddAsset<Engine::Asset>("variables/progress", R"({ "type": "DataVariableAssetFloat" })");
    AddAsset<Engine::Asset>("variables/chapter", R"({ "type": "DataVariableAssetFloat" })");
    AddAsset<Engine::Asset>("variables/mode", R"({ "type": "DataVariableObjectAsset" })");
    AddAsset<Engine::Asset>("modes/quest", R"({ "type": "GameControlsMode" })");
    AddAsset<Engine::Asset>("groups/story", R"({ "type": "QuestGroup" })");
    AddAsset<Engine::Asset>("prices/wash", R"({ "type": "Price", "_item": "items/Coins", "_count": 100 })");
    AddAsset<Engine::Asset>("packs/early", R"({ "type": "ProductPack" })");
    AddAsset<Engine::Asset>("packs/late", R"({ "type": "ProductPack" })");

    // "Play" is the name inside "events/play", which each quest has as its start event. "Done" is
    // what FinishActivity sends, and it is only heard in "Playing".
    AddMachine("machines/activity", R"({ "name": "Idle", "on": { "Play": "Playing" } },
        { "name": "Playing", "on": { "Done": "End" } }, { "name": "End" })");
    AddQuest("wash", R"(, "_price": "prices/wash")");
    AddQuest("walk", "");
    AddQuest("nap", "");
    AddQuest("chat", R"(, "_weight": 0)");
    // The chat is listed here although no episode activates it, so GetQuest can find it and a test
    // can show that a weight of 0 moves no progress.
    AddAsset<Engine::Asset>("quests",
        R"({ "type": "QuestsContainer", "_objects": [ "quests/wash", "quests/walk", "quests/nap", "quests/chat" ] })");

    AddAsset<Engine::Asset>("quests/playing", R"({ "type": "QuestActivityStateActionAsset",
        "_questActivityCompletedEvent": "events/quest-done", "_questFulfilledEvent": "events/quest-fulfilled",
        "_selectedQuestDataVariable": "variables/selected", "_questModeHandleVariable": "variables/mode" })");
    // "Start" leads to "Home" and "StartQuest" from there to "Quest". The step in "Quest" either
    // sends "Continue", which goes back to "Home" for the next quest, or finishes, which leads to
    // "End". So after the walk the arrival is back in "Home", and after the wash it is over.
    AddMachine("machines/episode", R"({ "name": "Idle", "on": { "Start": "Home" } },
        { "name": "Home", "on": { "StartQuest": "Quest" } },
        { "name": "Quest", "on": { "Continue": "Home" }, "finished": "End", "steps": [
            { "type": "QuestActivityStateAction", "asset": "quests/playing", "continueCurrentExecutionEvent": "Continue" } ] },
        { "name": "End", "steps": [ "ActivityActionCompleteQuestsSilently" ] })");
    AddEpisode("arrival", R"("quests/wash", "quests/walk")");
    AddEpisode("evening", R"("quests/nap")");

    AddAsset<Engine::Asset>("pets/first", R"({ "type": "PetId" })");
    AddAsset<Engine::Asset>("pets/body", R"({ "type": "Template", "object": { "name": "Pet" } })");
    AddAsset<Engine::Asset>(
        "pets", R"({ "type": "PetPrefabsFactory", "_prefabsMap": [ [ "pets/first", "pets/body" ] ] })");
    Fleas = AddAsset<PetModifier>("modifiers/fleas", R"({ "type": "PetModifierFlea" })");
    AddAsset<Engine::Asset>("modifiers", R"({ "type": "PetModifiersContainer", "_objects": [ "modifiers/fleas" ] })");

    AddAsset<Engine::Asset>("chapters/ids/first", R"({ "type": "ProgressionChapterId" })");
    // "Idle" has no transition, so the machine leaves it only when it is put into another state
    // from outside. "Arrival" goes on to "Evening" when its episode step finishes. Both steps name
    // the same progress variable, with 0.5 for the first and 1 for the second.
    AddMachine("machines/chapter", R"({ "name": "Idle" },
        { "name": "Arrival", "finished": "Evening", "steps": [ { "type": "ProgressionEpisodeAction",
            "asset": "episodes/arrival", "currentProgressValue": 0.5, "petProgression": "variables/chapter" } ] },
        { "name": "Evening", "steps": [ { "type": "ProgressionEpisodeAction",
            "asset": "episodes/evening", "currentProgressValue": 1, "petProgression": "variables/chapter" } ] })");
    AddAsset<Engine::Asset>("chapters/first",
        R"({ "type": "ProgressionChapterData", "_chapterId": "chapters/ids/first", "_pet": "pets/first",
        "_chapterFSMPrefab": "machines/chapter", "_defaultEpisode": "episodes/ids/arrival",
        "_completionEventAsset": "events/chapter-completed" })");
}

void StorySession::Start()
{
    ItemSession::Start();
    auto& story = Progression->GetObject();
    story.Get<Core::ISceneLoadable>();
    // All components load first, and frames run before the object becomes active, so loading that
    // takes several frames has time to end.
    for (const auto& loadable : story.GetAll<Core::ISceneLoadable>())
        loadable->Load();
    Run();
    story.SetActive(true);

    const auto home = Engine::ContentParser::Parse(R"({ "name": "Home", "active": false, "components": [
        { "type": "ExecutionFSMController", "_executionCompletedEventAsset": "events/episode-completed",
          "_progressionEpisodeChangedEventAsset": "events/episode-changed" } ] })");
    // Home comes after the story is active, because its controller works with the episode that the
    // story has begun. It is prepared by the factory before it loads and becomes active.
    const Engine::Ref placed = Engine::SceneObject::Place(Engine::TreeReader("test").Read(home));
    Factory.Prepare(*placed);
    // Execution is set only here, so StartQuest and FinishActivity need a call to Start first.
    Execution = placed->Get<ExecutionFSMController>();
    placed->Get<Core::ISceneLoadable>()->Load();
    Run();
    placed->SetActive(true);
    Run();
}

void StorySession::Run(int frames)
{
    // A count of zero or less runs no frame at all.
    for (int i = 0; i < frames; ++i)
        World.Frame();
}

void StorySession::Raise(const std::string& event)
{
    // Takes the name without its folder, so "quest-done" raises "events/quest-done". The frames
    // that follow let the listeners finish before the test looks at the result.
    Variables.GetEventShared(Engine::AssetStore::Current().Load<Core::DataVariableAssetEvent>("events/" + event))
        ->Raise();
    Run();
}

Engine::Ref<Quest> StorySession::GetQuest(const std::string& name)
{
    return Quests->GetQuest(Engine::AssetStore::Current().Load<QuestAsset>("quests/" + name));
}

// Needs a current pet, because the id is dereferenced without a check. That is why tests ask for
// it after Start.
PetState& StorySession::GetPet() { return _pets->GetPetState(*_pets->GetCurrentPetId()); }

void StorySession::Select(const std::string& name)
{
    // Writes the quest's asset into the shared variable that the quest manager and the playing
    // step both name. It runs no frames, so a test can send its own event right afterwards.
    const auto selected = Engine::AssetStore::Current().Load<DataVariableQuestAsset>("variables/selected");
    Variables.GetVariableShared<DataVariableQuestAsset::Value>(selected)->SetValue(GetQuest(name)->GetAsset());
}

void StorySession::StartQuest(const std::string& name)
{
    // The choice must come before the event, because the step in "Quest" reads the selected quest.
    // The event has an effect only while the episode machine is in "Home".
    Select(name);
    Execution->GetExecution()->SendEvent("StartQuest");
    Run();
}

void StorySession::FinishActivity()
{
    // The activity is the first child of the episode machine's object. Without a running activity
    // there may be no child, and front() must not be called on an empty list.
    const auto& activity = Execution->GetExecution()->GetObject().GetChildren().front();
    activity->Get<Engine::Fsm>()->SendEvent("Done");
    Run();
}

}

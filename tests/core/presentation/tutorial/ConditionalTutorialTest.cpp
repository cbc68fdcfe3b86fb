/*
 * Plays the same game three times on one save folder and checks that a tutorial already shown does
 * not come back. A TutorialSession builds the flow, whose state "Tutorial" offers the configured
 * tutorials in order. PlayTutorial sends the flow there, ends the tutorial that appeared and gives
 * its name. What was shown passes from one session to the next only through the save.
 */
#include "core/presentation/FSMLifetimeHandler.h"
#include "core/presentation/tutorial/ConditionalTutorialData.h"
#include "core/presentation/tutorial/ConditionalTutorialDataSynchronizer.h"
#include "core/state/saves/SaveSession.h"
#include "engine/content/AssetStore.h"
#include "engine/content/ContentParser.h"
#include "engine/content/TreeReader.h"
#include "engine/fsm/Fsm.h"
#include "support/TemporaryFolder.h"

#include <gtest/gtest.h>

namespace Morvane::Core {

// A tutorial whose condition is a plain field, so that the JSON of a test decides whether it is
// due.
class TutorialForTest final : public ConditionalTutorialData {
public:
    static void Describe(Engine::TypeBuilder<TutorialForTest>& type)
    {
        type.Base<ConditionalTutorialData>().Field("isDue", &TutorialForTest::_isDue);
    }

    std::shared_ptr<ConditionalTutorialDataInstance> CreateInstance(Instantiator& instantiator) override
    {
        return instantiator.InstantiateObject<Instance>(*this);
    }

private:
    class Instance final : public ConditionalTutorialDataInstance {
    public:
        explicit Instance(const TutorialForTest& data)
            : ConditionalTutorialDataInstance(data)
            , _data(data)
        {
        }

    private:
        bool IsActualInternal() override { return _data._isDue; }

        // Only a reference, so the data must outlive the instance. Being nested, Instance may read
        // the private _isDue.
        const TutorialForTest& _data;
    };

    bool _isDue = true;
};
// Lets the assets below name this class as their "type".
REGISTER_TYPE(TutorialForTest);

/// A game whose flow offers three tutorials; the first one is never due.
class TutorialSession : public SaveSession {
public:
    explicit TutorialSession(const std::filesystem::path& folder)
        : SaveSession(folder)
    {
        Container.Bind(Factory);
        Container.Bind(Root->Add<ConditionalTutorialDataSynchronizer>());
        Container.Bind(Root->Add<ConditionalTutorialDataInstanceContainer>());
        auto& assets = Engine::AssetStore::Current();
        // The order matches the configuration of the flow below. Each name stands for two assets:
        // the template under "tutorials/" and the data that points to it.
        for (const std::string name : { "never", "first", "second" }) {
            assets.LoadText("tutorials/" + name,
                R"({ "type": "Template", "object": { "name": ")" + name +
                    R"(", "components": [ { "type": "Fsm", "states": [
                    { "name": "Idle", "on": { "Begin": "Run" } }, { "name": "Run", "on": { "Done": "End" } },
                    { "name": "End" } ] } ] } })");
            assets.LoadText(name,
                R"({ "type": "TutorialForTest", "_tutorialTemplate": "tutorials/)" + name + R"(", "isDue": )" +
                    (name == "never" ? "false" : "true") + " }");
        }
        const auto flow = Engine::ContentParser::Parse(R"({ "name": "Flow", "components": [
            { "type": "FSMLifetimeHandler" }, { "type": "Fsm", "states": [ { "name": "Idle", "on": { "Go": "Tutorial" } },
                { "name": "Tutorial", "finished": "End", "steps": [ { "type": "ConditionalTutorialFSMAction",
                    "configuration": [ "never", "first", "second" ], "startTutorialEventName": "Begin" } ] },
                { "name": "End" } ] } ] })");
        Start();
        auto read = Engine::TreeReader("test").Read(flow);
        // The flow is placed while inactive, so that Factory can prepare its components before
        // they come to life. Activating it earlier would let them start without what they need.
        read->SetActive(false);
        Flow = Engine::SceneObject::Place(std::move(read));
        Factory.Prepare(*Flow);
        Flow->SetActive(true);
        Flow->Get<ISceneLoadable>()->Load();
        RunFrames();
    }

    /// Gives the name of the one that was shown, or nothing.
    std::string PlayTutorial()
    {
        Flow->Get<Engine::Fsm>()->SendEvent("Go");
        RunFrames();
        // With no tutorial due, nothing was created under the flow, and there is no child to end.
        if (Flow->GetChildren().empty())
            return {};
        auto& tutorial = *Flow->GetChildren().front();
        // The name is copied now, because the tutorial is removed during the frames after "Done".
        const auto name = tutorial.GetName();
        tutorial.Get<Engine::Fsm>()->SendEvent("Done");
        RunFrames();
        EXPECT_TRUE(Flow->GetChildren().empty());
        EXPECT_TRUE(Flow->Get<Engine::Fsm>()->IsFinished());
        return name;
    }

    // Ten frames let a chain of events settle, such as entering a state, creating the tutorial and
    // removing it again.
    void RunFrames()
    {
        for (int i = 0; i < 10; ++i)
            World.Frame();
    }

    Instantiator Factory { Container, Lifetime };
    Engine::Ref<Engine::SceneObject> Flow;
};

TEST(ConditionalTutorialTest, EachDueTutorialIsShownOnceInTheLifeOfASave)
{
    const TemporaryFolder saves;
    const auto playGame = [&] {
        // A new session each time, so nothing is remembered in memory. The first game skips
        // "never" and shows "first", the second finds that one done, and the third has none left.
        // Save must come before the session ends.
        TutorialSession game(saves.Path);
        const auto shown = game.PlayTutorial();
        game.Manager->Save();
        return shown;
    };
    EXPECT_EQ(playGame(), "first");
    EXPECT_EQ(playGame(), "second");
    EXPECT_EQ(playGame(), "");
}

}

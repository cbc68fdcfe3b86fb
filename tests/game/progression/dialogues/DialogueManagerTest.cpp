/*
 * Plays phrases through one DialogueManager in a small scene built from text, and checks who
 * stands where, who is dominant and which button is offered. The constructor registers the assets
 * before it loads the scene that names them. Tests then show a phrase with Say, answer it with
 * Raise and clear the stage with Hide; each of these also lets time pass, so the outcome can be
 * read straight afterwards. A phrase runs as a routine that ends only with the player's answer, so
 * a test has to raise "next" or stop the routine to be done with it.
 */
#include "game/progression/dialogues/DialogueManager.h"

#include "engine/animation/Animator.h"
#include "support/InjectedSceneTest.h"

namespace Morvane::Game {

/// Mia stands on the left, Otto or the doctor on the right. What they say takes half a second to appear.
class DialogueManagerTest : public InjectedSceneTest {
protected:
    DialogueManagerTest()
    {
        // Raise later resolves this same manager from the container to reach the events named in
        // the scene.
        Container.Bind(Engine::SceneObject::Create("Variables").Add<Core::DataVariablesManager>());
        for (const std::string event : { "skip", "next" })
            LoadAsset(event, R"({ "type": "DataVariableAssetEvent" })");
        // Without tracks the clip moves nothing; it only makes Appearing last 0.5 seconds.
        LoadAsset("slow", R"({ "type": "Clip", "length": 0.5, "tracks": {} })");
        // Appearing has two ways out: the trigger cuts it short, otherwise the clip runs to its
        // end. Hiding has no clip, so it takes effect at once from whatever state.
        LoadAsset("graph", R"({ "type": "AnimatorGraph",
            "parameters": { "IsVisible": false, "IsDominant": 0.0, "SkipPhrase": "trigger" },
            "states": [ { "name": "Hidden" }, { "name": "Appearing", "clip": "slow" }, { "name": "Shown" } ],
            "transitions": [ "Any -> Hidden when !IsVisible", "Hidden -> Appearing when IsVisible",
                "Appearing -> Shown when SkipPhrase", "Appearing -> Shown at end" ] })");
        // The five templates differ in nothing but the name, which equals the asset's name. That
        // is how a test can tell from GetName which one was put on the stage.
        for (const std::string part : { "mia", "otto", "doctor", "hello", "bye" })
            LoadAsset(part,
                R"({ "type": "Template", "object": { "name": ")" + part +
                    R"(", "components": [ { "type": "RectTransform" }, { "type": "Animator", "graph": "graph" } ] } })");
        // Both buttons start inactive, so IsOffered is true only once something has switched them
        // on.
        Load(R"({ "name": "Screen", "components": [ { "type": "RectTransform" }, { "type": "DialogueManager",
                "_leftContainer": "@Screen/Left", "_rightContainer": "@Screen/Right", "_generalContainer": "@Screen/Phrase",
                "_skipPhraseShowButton": "@Screen/Skip", "_skipPhraseShowEvent": "skip",
                "_completePhraseButton": "@Screen/Next", "_completePhraseEvent": "next" } ],
            "children": [ { "name": "Left" }, { "name": "Right" }, { "name": "Phrase" },
                { "name": "Skip", "active": false }, { "name": "Next", "active": false } ] })");
    }

    /// As far as the player's answer.
    Engine::RoutineHandle Say(const std::string& right, const std::string& phrase, const std::string& speaker)
    {
        // The path is glued together from the arguments: "otto", "hello" and "Left" give
        // "ottohelloLeft", under which some tests load the same phrase again. Mia is on the left
        // in each of them.
        auto& data = LoadAsset<PhraseData>(right + phrase + speaker,
            R"({ "type": "PhraseData", "_characterLeftPrefab": "mia",
            "_characterRightPrefab": ")" +
                right + R"(", "_phrasePrefab": ")" + phrase + R"(", "_dominant": ")" + speaker + "\" }");
        auto& manager = Get<DialogueManager>("Screen");
        const auto showing =
            manager.Start(manager.ShowDialoguePhrase(Engine::AssetStore::Current().Load<PhraseData>(data.GetPath())));
        // Longer than the half second of appearing, so the routine is now waiting for "next". The
        // handle is returned while it still runs, for a test that wants to stop it.
        Run(Seconds(2));
        return showing;
    }
    void Hide()
    {
        auto& manager = Get<DialogueManager>("Screen");
        manager.Start(manager.HideCurrentPhrase());
        Run(Seconds(1));
    }
    void Raise(const std::string& event)
    {
        Container.Resolve<Core::DataVariablesManager>()
            ->GetEventShared(Engine::AssetStore::Current().Load<Core::DataVariableAssetEvent>(event))
            ->Raise();
        // Whoever waits for the event gets a frame to notice it.
        RunFrame();
    }
    /// Who or what stands there; none when nobody does.
    Engine::Ref<Engine::SceneObject> At(const std::string& place)
    {
        const auto children = GetObject("Screen/" + place).GetChildren();
        // Only the first child is looked at; a second one left behind would go unnoticed here.
        return children.empty() ? nullptr : children.front().get();
    }
    // Somebody must stand there, for At is not checked.
    float GetDominance(const std::string& place) { return At(place)->Get<Engine::Animator>()->GetFloat("IsDominant"); }
    bool IsOffered(const std::string& button) { return GetObject("Screen/" + button).IsActive(); }
};

// Each phrase changes a little more: first the words and the speaker, then the person on the
// right. Mia and Otto are compared by reference, which shows that the same object stayed and not a
// new one of the same name.
TEST_F(DialogueManagerTest, OnlyWhatIsNewIsReplaced)
{
    Say("otto", "hello", "Left");
    const auto mia = At("Left");
    const auto otto = At("Right");
    EXPECT_EQ(GetDominance("Left"), 1);
    EXPECT_EQ(GetDominance("Right"), 0);
    Raise("next");

    Say("otto", "bye", "Right");
    EXPECT_EQ(At("Left"), mia);
    EXPECT_EQ(At("Right"), otto);
    EXPECT_EQ(At("Phrase")->GetName(), "bye");
    EXPECT_EQ(GetDominance("Left"), 0);
    EXPECT_EQ(GetDominance("Right"), 1);
    Raise("next");

    Say("doctor", "bye", "Right");
    EXPECT_EQ(At("Left"), mia);
    EXPECT_EQ(At("Right")->GetName(), "doctor");
    Raise("next");

    Hide();
    // The second time there is nothing left to hide, which must do no harm.
    Hide();
    for (const auto* place : { "Left", "Right", "Phrase" })
        EXPECT_FALSE(At(place)) << place;
}

TEST_F(DialogueManagerTest, WhoIsInterruptedStaysWhenTheTalkGoesOn)
{
    auto& manager = Get<DialogueManager>("Screen");
    // The same interruption twice: once another phrase follows it at once, once nothing does.
    for (const bool goesOn : { true, false }) {
        auto showing = Say("otto", "hello", "Left");
        const auto mia = At("Left");
        manager.Stop(showing);
        // No frame passes between this and the next Say, so what is on its way out can still be
        // kept.
        manager.BreakOff();
        if (goesOn)
            Say("otto", "bye", "Left");
        Run(Seconds(1));
        // The reference turns empty when its object is destroyed, so it tells whether this very
        // Mia survived.
        EXPECT_EQ(bool(mia), goesOn);
        EXPECT_EQ(bool(At("Phrase")), goesOn);
    }
}

TEST_F(DialogueManagerTest, WhoIsInterruptedWhileHeBeginsLeavesNoPhraseBehind)
{
    auto& manager = Get<DialogueManager>("Screen");
    Say("otto", "hello", "Left");
    Raise("next");
    const auto phrase = Engine::AssetStore::Current().Load<PhraseData>("ottohelloLeft");
    auto showing = manager.Start(manager.ShowDialoguePhrase(phrase));
    // A fifth of the clip: the phrase is stopped while it is still appearing.
    Run(Seconds(0.1f));
    manager.Stop(showing);
    Say("otto", "bye", "Left");
    // Counted here because At would show only the first of two phrases.
    EXPECT_EQ(GetObject("Screen/Phrase").GetChildren().size(), 1u);
}

TEST_F(DialogueManagerTest, ThePlayerSkipsTheAppearingFirstAndThenThePhrase)
{
    auto& manager = Get<DialogueManager>("Screen");
    Say("otto", "hello", "Left");
    // Say has waited long enough for the clip to end by itself, so no skipping was needed.
    EXPECT_TRUE(IsOffered("Next"));
    Raise("next");
    EXPECT_FALSE(IsOffered("Next"));

    const auto phrase = Engine::AssetStore::Current().Load<PhraseData>("ottohelloLeft");
    const auto showing = manager.Start(manager.ShowDialoguePhrase(phrase));
    Run(Seconds(0.2f));
    EXPECT_TRUE(IsOffered("Skip"));
    Raise("next");
    EXPECT_TRUE(showing.IsRunning()) << "nobody can have read it yet";
    Raise("skip");
    // About 0.3 seconds have passed since the start, less than the clip's 0.5. Only the skip can
    // have brought the phrase to Shown by now.
    Run(Seconds(0.1f));
    EXPECT_FALSE(IsOffered("Skip"));
    EXPECT_TRUE(IsOffered("Next"));
    Raise("next");
    RunFrame();
    EXPECT_FALSE(showing.IsRunning());
}

}

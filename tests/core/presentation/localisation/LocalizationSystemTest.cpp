/*
 * Plays whole sessions to see which language the texts come in. A TextSession holds the tables, a
 * LocalizationSystem and one label with the text fish; the language comes from the saves if one
 * was chosen there, otherwise from LC_ALL, which the tests set as the device's language. A session
 * is given a few frames after Start before the label is read.
 */
#include "core/presentation/localisation/LocalizationSystem.h"

#include "core/state/saves/SaveSession.h"
#include "engine/content/Template.h"
#include "engine/graphics/TextLabel.h"
#include "support/LogWatch.h"
#include "support/TemporaryFolder.h"

#include <cstdlib>

namespace Morvane::Core {

/// A game that shows one text, on a device with a language of its own.
class TextSession : public SaveSession {
public:
    explicit TextSession(const std::filesystem::path& folder)
        : SaveSession(folder)
    {
        auto& store = Engine::AssetStore::Current();
        store.LoadText("texts/English", R"({ "fish": "Fish" })");
        store.LoadText("texts/Greek", R"({ "fish": "Ψάρι" })");
        store.LoadText("texts/Portuguese", R"({ "fish": "Peixe" })");
        // An asset of another type, so that the entry Lost points to something that exists but
        // holds no texts.
        store.LoadText("nothing", R"({ "type": "DataVariableAssetEvent" })");
        store.LoadText("texts", R"({ "type": "Template", "object": { "name": "Texts", "components": [
            { "type": "LocalizationSystem", "_languages": [
                { "_language": "English", "_code": "en", "_data": "texts/English" },
                { "_language": "Greek", "_code": "el", "_data": "texts/Greek" },
                { "_language": "Portuguese", "_code": "pt-BR", "_data": "texts/Portuguese" },
                { "_language": "Lost", "_code": "xx", "_data": "nothing" } ] },
            { "type": "TextLabel" }, { "type": "LocalizatorUIText", "_textID": "fish" } ] } })");
        auto& object = Engine::SceneObject::Place(store.Load<Engine::Template>("texts")->GetRoot().Clone(), Root.Get());
        Texts = object.Get<LocalizationSystem>();
        Label = object.Get<Engine::TextLabel>();
        Container.Bind(Texts);
    }

    void Run(int frames = 3)
    {
        for (; frames > 0; --frames)
            World.Frame();
    }

    Engine::Ref<LocalizationSystem> Texts;
    Engine::Ref<Engine::TextLabel> Label;
};

class LocalizationSystemTest : public testing::Test {
protected:
    // Set before a test makes its session, so Greek is the language unless a choice or a test says
    // otherwise.
    LocalizationSystemTest() { setenv("LC_ALL", "el_GR.UTF-8", 1); }
    ~LocalizationSystemTest() override { unsetenv("LC_ALL"); }

    /// A label that wakes before any text is there says so.
    void Start(TextSession& session)
    {
        session.Start();
        session.Run();
        // Taking the log also empties it, so later expectations see just the messages of the test
        // itself.
        EXPECT_EQ(Log.Take().back(), "Localization is not loaded!");
    }

    LogWatch Log;
    TemporaryFolder Saves;
};

TEST_F(LocalizationSystemTest, SpeaksTheDevicesLanguageIfItCan)
{
    // The language part decides: pt_PT finds the table with code pt-BR in spite of its region and
    // suffix. Finnish has no table and C names no language, so both fall to English.
    const std::pair<const char*, const char*> cases[] {
        { "el_GR.UTF-8", "Ψάρι" },
        { "pt_BR", "Peixe" },
        { "pt_PT@euro", "Peixe" },
        { "fi_FI.UTF-8", "Fish" },
        { "C", "Fish" },
    };
    for (const auto& [device, text] : cases) {
        setenv("LC_ALL", device, 1);
        // A folder for each case, or a language saved by one could decide the next.
        TemporaryFolder saves;
        TextSession session(saves.Path);
        Start(session);
        EXPECT_EQ(session.Label->GetText(), text) << device;
        EXPECT_EQ(session.Texts->Localize("bird"), "bird");
    }
}

TEST_F(LocalizationSystemTest, KeepsToTheLanguageThatWasChosen)
{
    {
        TextSession session(Saves.Path);
        Start(session);
        session.Texts->ChangeLocalization("Klingon");
        EXPECT_EQ(Log.Take(), std::vector<std::string> { "Language is not found: Klingon" });
        session.Texts->ChangeLocalization("Portuguese");
        // No frame runs between the two wishes, so the first may still be on its way when the
        // second comes.
        session.Texts->ChangeLocalization("English");
        session.Run();
        EXPECT_EQ(session.Label->GetText(), "Fish") << "the last wish counts";
        session.World.QuitApplication();
    }
    TextSession session(Saves.Path);
    Start(session);
    // The device still says Greek, so the saved choice has won over it.
    EXPECT_EQ(session.Label->GetText(), "Fish");
    EXPECT_EQ(session.Texts->GetCultureCode(), "en");
}

TEST_F(LocalizationSystemTest, ALanguageWithoutTextsLeavesTheOldOne)
{
    TextSession session(Saves.Path);
    Start(session);
    bool isOver = false;
    const auto subscription = session.Texts->LocalizationChanged.Add([&] { isOver = true; });
    session.Texts->ChangeLocalization("Lost");
    session.Run();
    EXPECT_EQ(Log.Take(), std::vector<std::string> { "No data for localization with code Lost" });
    EXPECT_TRUE(isOver) << "whoever waits for the change can go on";
    EXPECT_EQ(session.Texts->GetCurrentLocalizationInfo()->Language, "Greek");
    EXPECT_EQ(session.Label->GetText(), "Ψάρι");
}

}

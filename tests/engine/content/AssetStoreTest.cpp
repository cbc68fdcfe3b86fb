/*
 * Writes small JSON files into a temporary content folder and checks what the asset store makes of
 * them: names, references, lists, failures, packs and how long an asset lives. A test calls Write
 * first and then Find or Load, which read the files on demand, while LoadLater reports in a later
 * frame. Problems with the content go to the log instead of being thrown, so many tests end by
 * taking the log and comparing its entries. The asset types below exist for these files, and their
 * described fields are the names used in the JSON.
 */
#include "engine/content/AssetStore.h"

#include "engine/TypeBuilder.h"
#include "engine/content/Packs.h"
#include "engine/content/StreamingAssetsFolder.h"
#include "engine/content/Template.h"
#include "support/SceneTest.h"
#include "support/TemporaryFolder.h"

#include <gmock/gmock.h>

#include <fstream>

namespace Morvane::Engine {

using testing::ElementsAre;

class Letter : public Asset {
public:
    static void Describe(TypeBuilder<Letter>& type)
    {
        type.Field("_text", &Letter::Text).Field("_next", &Letter::Next);
    }

    std::string Text;
    AssetRef<Letter> Next;
};
REGISTER_TYPE(Letter);

// Describes nothing of its own, but reads "_text" and "_next" through Letter and counts as a
// Letter in lists.
class Postcard final : public Letter { };
REGISTER_TYPE(Postcard);

class Mailbox final : public Asset {
public:
    static void Describe(TypeBuilder<Mailbox>& type)
    {
        type.Field("_letters", &Mailbox::Letters).Field("_answered", &Mailbox::Answered);
    }

    std::vector<AssetRef<Letter>> Letters;
    // An inner list holds an asset that was found, followed by what goes with it.
    std::vector<std::vector<AssetRef<Letter>>> Answered;
};
REGISTER_TYPE(Mailbox);

class Drawer final : public Asset {
public:
    static void Describe(TypeBuilder<Drawer>& type)
    {
        type.Field("_letters", &Drawer::Letters).Field("_top", &Drawer::Top).Field("_names", &Drawer::Names);
    }

    std::vector<AssetRef<Letter>> Letters;
    AssetRef<Letter> Top;
    std::vector<std::vector<std::string>> Names;
};
REGISTER_TYPE(Drawer);

class Pointer final : public Component {
public:
    static void Describe(TypeBuilder<Pointer>& type) { type.Field("_to", &Pointer::To); }

    Ref<Pointer> To;
};
REGISTER_TYPE(Pointer);

/// A content folder of its own.
class AssetStoreTest : public SceneTest {
protected:
    // The content lies one level down, so that a test can write beside it with "../" and still
    // stay in the temporary folder.
    AssetStoreTest() { AssetStore::SetFolder(_folder.Path / "content"); }
    ~AssetStoreTest() override { AssetStore::SetFolder({}); }

    void Write(const std::string& file, const std::string& text) const
    {
        const auto path = _folder.Path / "content" / file;
        std::filesystem::create_directories(path.parent_path());
        // The stream is a temporary and closes at the end of the statement, so the text is in the
        // file before a test loads it.
        std::ofstream(path) << text;
    }
    // Gives an empty reference for what is absent, broken or refused.
    static AssetRef<Letter> Find(const std::string& name) { return AssetStore::Current().Load<Letter>(name); }

private:
    TemporaryFolder _folder;
};

TEST_F(AssetStoreTest, OneAssetHasThreeNames)
{
    Write("letters/first.json", R"({ "type": "Letter", "guid": "0815", "address": "Mail/First", "_text": "Dear" })");
    // Refers to the first letter by its GUID, where most other tests use the path.
    Write("letters/second.json", R"({ "type": "Letter", "_next": "0815" })");
    const auto first = Find("letters/first");
    EXPECT_EQ(first->Text, "Dear");
    EXPECT_EQ(Find("0815"), first);
    EXPECT_EQ(Find("Mail/First"), first);
    const auto second = Find("letters/second");
    EXPECT_EQ(second->Next, first);
    EXPECT_EQ(Find(second->GetGuid()), second) << "a file without GUID has one too";
    EXPECT_THAT(AssetStore::Current().GetPathsBelow("letters"), ElementsAre("letters/first", "letters/second"));
}

TEST_F(AssetStoreTest, NothingOutsideTheFolderIsRead)
{
    // Really written, so that an empty result below means refusal and not absence.
    Write("../secret.json", R"({ "type": "Letter" })");
    Write("a.json", R"({ "type": "Letter", "_text": { "file": "../secret.json" } })");
    EXPECT_FALSE(Find("../secret"));
    EXPECT_FALSE(Find(std::filesystem::absolute(AssetStore::GetFolder() / "../secret")));
    // The letter itself loads, and only its text stays empty.
    EXPECT_EQ(Find("a")->Text, "");
    EXPECT_THAT(Log.Take(), ElementsAre(R"(a:1: there is no file "../secret.json")"));
}

TEST_F(AssetStoreTest, ATextCanStandInAFileOfItsOwn)
{
    Write("letters/long.txt", "Dear\nAnna");
    Write("letters/long.json", R"({ "type": "Letter", "_text": { "file": "letters/long.txt" } })");
    EXPECT_EQ(Find("letters/long")->Text, "Dear\nAnna");

    StreamingAssetsFolder files;
    // From here on names count from "letters".
    files.PushPath("letters");
    EXPECT_TRUE(files.Exists("long.txt"));
    EXPECT_EQ(files.Read("long.txt"), "Dear\nAnna");
    EXPECT_THROW(files.Write("long.txt", ""), NotSupportedError);
}

TEST_F(AssetStoreTest, WhatIsBrokenIsLoggedOnce)
{
    Write("broken.json", "{\n  \"type\": \"Letter\",\n  \"_text\" }");
    Write("late.json", "{ \"type\": \"Letter\", \"_text\": \"\",\n \"guid\": \"1\" }");
    // The second round asks for the same names and must add no entry. "missing" adds none in
    // either round.
    for (int i = 0; i < 2; ++i) {
        EXPECT_FALSE(Find("broken"));
        EXPECT_FALSE(Find("late"));
        EXPECT_FALSE(Find("missing"));
    }
    const auto log = Log.Take();
    ASSERT_EQ(log.size(), 2u);
    EXPECT_THAT(log[0], testing::StartsWith("broken:3:11: "));
    EXPECT_EQ(log[1], "late:2: \"guid\" must stand before everything else");
}

TEST_F(AssetStoreTest, AssetsMayReferToEachOther)
{
    // Each needs the other, so b must be able to refer to a while a is still being read.
    Write("a.json", R"({ "type": "Letter", "_next": "b" })");
    Write("b.json", R"({ "type": "Letter", "_next": "a" })");
    const auto a = Find("a");
    EXPECT_EQ(a->Next->Next, a);
    // The references own their assets, so the circle is opened by hand. Otherwise the two would
    // keep each other alive.
    a->Next->Next = nullptr;

    const auto pointer = [](const std::string& to) {
        return R"({ "type": "Template", "object": { "components": [ { "type": "Pointer", "_to": ")" + to + "\" } ] } }";
    };
    Write("c.json", pointer("d"));
    Write("d.json", pointer("c"));
    const auto c = AssetStore::Current().Load<Template>("c")->GetRoot().Get<Pointer>();
    EXPECT_EQ(c->To->To, c);
}

TEST_F(AssetStoreTest, SettingsCanBuildOnOthers)
{
    Write("first.json", R"({ "type": "Letter", "_text": "Dear Anna", "_next": "last" })");
    Write("last.json", R"({ "type": "Letter" })");
    // A Postcard can build on a Letter, its base class. The text is its own, and "_next", which it
    // doesn't write, comes from "first".
    Write("second.json", R"({ "type": "Postcard", "base": "first", "_text": "Dear Tom" })");
    Write("circle.json", R"({ "type": "Letter", "base": "circle" })");
    Write("stranger.json", R"({ "type": "Mailbox", "base": "first" })");
    EXPECT_EQ(Find("second")->Text, "Dear Tom");
    EXPECT_EQ(Find("second")->Next, Find("last"));
    EXPECT_FALSE(Find("circle"));
    EXPECT_FALSE(AssetStore::Current().Load("stranger"));
    EXPECT_THAT(Log.Take(),
        ElementsAre(R"(circle:1: "circle" can't be the base: it needs this file itself)",
            R"(stranger:1: "first" has nothing in common with this file)"));
}

TEST_F(AssetStoreTest, AListFillsItselfWithWhatIsThere)
{
    // Pairs a Postcard with the "answer" in its own folder. The folder tom has none, so its card
    // is left out instead of standing alone.
    Write("box.json", R"({ "type": "Mailbox", "_letters": { "all": "Letter" },
        "_answered": { "all": "Postcard", "with": "./answer" } })");
    Write("blank.json", R"({ "type": "Letter", "abstract": true })");
    Write("tom/card.json", R"({ "type": "Postcard" })");
    Write("tom/torn.json", R"({ "type": "Letter", "_text" })");
    Write("anna/card.json", R"({ "type": "Postcard" })");
    Write("anna/answer.json", R"({ "type": "Letter" })");
    const auto box = AssetStore::Current().Load<Mailbox>("box");
    // Sorted by path and not by the order of writing. The blank letter is abstract and the torn
    // one can't be read, so neither is in the list.
    EXPECT_THAT(box->Letters, ElementsAre(Find("anna/answer"), Find("anna/card"), Find("tom/card")));
    EXPECT_THAT(box->Answered, ElementsAre(ElementsAre(Find("anna/card"), Find("anna/answer"))));
    EXPECT_EQ(Log.Take().size(), 1u) << "the torn one";
}

TEST_F(AssetStoreTest, ATemplateMadeFromItselfIsRefused)
{
    Write("a.json", R"({ "type": "Template", "object": { "children": [ { "template": "a" } ] } })");
    // b points to c, and c is a copy of b. While b is being read it can't be copied, so c fails
    // first and then b can't get c, which is the order of the entries. Mere references in a circle
    // are allowed.
    Write("b.json", R"({ "type": "Template", "object": { "components": [ { "type": "Pointer", "_to": "c" } ] } })");
    Write("c.json", R"({ "type": "Template", "object": { "template": "b" } })");
    AssetStore::Current().Load("a");
    AssetStore::Current().Load("b");
    EXPECT_THAT(Log.Take(),
        ElementsAre(R"(a:1: "a" is broken, or needs itself)",
            R"(c:1: "b" can't be copied here: it needs the copy itself)", R"(b:1: "c" is broken, or needs itself)"));
}

TEST_F(AssetStoreTest, WhatIsLoadedForASceneGoesWithItWhenNobodyUsesIt)
{
    for (const char* name : { "used", "unused" })
        Write(name + std::string(".json"), R"({ "type": "Letter" })");
    auto& scene = World->CreateScene("Desk");
    // The scene is made active before the loads are asked for, so that they belong to it.
    World->SetActiveScene(scene);
    AssetRef<Letter> used;
    // Watches the asset without keeping it alive.
    std::weak_ptr<Asset> unused;
    AssetStore::Current().LoadLater(
        "used", [&](const std::shared_ptr<Asset>& asset) { used = std::dynamic_pointer_cast<Letter>(asset); });
    AssetStore::Current().LoadLater("unused", [&](const std::shared_ptr<Asset>& asset) { unused = asset; });
    Run(Seconds(0.1f));
    EXPECT_EQ(Find("unused").GetShared(), unused.lock()) << "the scene may need it again";

    AssetStore::Current().UnloadUnused();
    RunFrame();
    EXPECT_TRUE(unused.expired());

    World->CloseScene(scene);
    // The scene no longer holds the asset, but the reference does, so the store gives the same one
    // and doesn't read it anew.
    Run(Seconds(1));
    EXPECT_EQ(Find("used"), used);
    const std::weak_ptr<Asset> formerlyUsed = used.GetShared();
    used = nullptr;
    // Once the last reference is gone the asset goes by itself, without a call of UnloadUnused.
    Run(Seconds(1));
    EXPECT_TRUE(formerlyUsed.expired());
}

TEST_F(AssetStoreTest, WhatIsHeldAfterTheEndIsNamed)
{
    for (const char* name : { "released", "held" })
        Write(name + std::string(".json"), R"({ "type": "Letter" })");
    std::shared_ptr<Asset> held;
    AssetStore::Current().LoadLater("released", [](const std::shared_ptr<Asset>&) { });
    AssetStore::Current().LoadLater("held", [&](const std::shared_ptr<Asset>& asset) { held = asset; });
    RunFrame();
    // Ends the store while one pointer still owns its asset. The callback for "released" kept
    // nothing, so that one isn't named.
    World.reset();
    EXPECT_THAT(Log.Take(), ElementsAre("Asset held is not released before AssetStore dispose."));
}

TEST_F(AssetStoreTest, APackBringsItsFilesAndWhatOthersNeedOfThem)
{
    // Gives what lies in trees to the pack garden, except for the stump.
    Write("packs/garden.txt", "trees/*\nbut trees/stump // is always there\n");
    Write("trees/stump.json", R"({ "type": "Letter", "_text": "stump" })");
    Write("trees/oak.json", R"({ "type": "Letter", "_text": "oak" })");
    Write("letters.json", R"({ "type": "Drawer", "_letters": [ "trees/oak", "trees/stump" ], "_top": "trees/oak",
        "_names": [ [ "trees/stump", "Stump" ], [ "trees/oak", "Oak" ] ] })");
    // The pack isn't in use, so the oak counts as absent although its file lies in the content
    // folder. It drops out of the list, its row drops out of the names, and the single reference
    // stays empty.
    auto drawer = AssetStore::Current().Load<Drawer>("letters");
    EXPECT_THAT(drawer->Letters, ElementsAre(Find("trees/stump")));
    EXPECT_THAT(drawer->Names, ElementsAre(ElementsAre("trees/stump", "Stump")));
    EXPECT_FALSE(drawer->Top);
    EXPECT_FALSE(Find("trees/oak"));

    const TemporaryFolder packs;
    const auto pack = packs.Path / "garden";
    std::filesystem::create_directories(pack / "trees");
    // Has another text than the file in the content folder, to show that the pack's file wins.
    std::ofstream(pack / "trees/oak.json") << R"({ "type": "Letter", "_text": "old oak" })";
    const auto unknown = packs.Path / "pond";
    std::filesystem::create_directories(unknown);
    std::ofstream(unknown / "reed.json") << R"({ "type": "Letter" })";
    // Kept to be put back at the end, since the folders in use outlive this test.
    const auto former = Packs::GetFolders();
    Packs::Use({ pack, unknown });
    // The drawer was read without the oak, so the store has to begin afresh before it can be read
    // with it.
    AssetStore::Current().StartAgain();
    drawer = AssetStore::Current().Load<Drawer>("letters");
    EXPECT_THAT(drawer->Letters, ElementsAre(Find("trees/oak"), Find("trees/stump")));
    EXPECT_EQ(drawer->Top, Find("trees/oak"));
    EXPECT_EQ(Find("trees/oak")->Text, "old oak");
    EXPECT_FALSE(Find("reed")) << "the game doesn't know that pack";
    Packs::Use(former);
}

TEST_F(AssetStoreTest, LaterLoadsReportInALaterFrameAlsoWithoutAResult)
{
    Write("a.json", R"({ "type": "Letter" })");
    std::vector<bool> arrived;
    const auto note = [&](const std::shared_ptr<Asset>& asset) { arrived.push_back(bool(asset)); };
    // Asks again from inside the callback. Although "a" is loaded by now, the answer waits for the
    // next frame, so a callback isn't entered again while it runs.
    AssetStore::Current().LoadLater("a", [&](const std::shared_ptr<Asset>& asset) {
        note(asset);
        AssetStore::Current().LoadLater("a", note);
    });
    // There is no such file, but the callback still comes, with a null pointer.
    AssetStore::Current().LoadLater("b", note);
    EXPECT_THAT(arrived, ElementsAre());
    RunFrame();
    EXPECT_THAT(arrived, ElementsAre(true, false));
    RunFrame();
    EXPECT_THAT(arrived, ElementsAre(true, false, true));
}

TEST_F(AssetStoreTest, ABrokenFileIsNotAlsoCalledMissing)
{
    Write("broken.json", R"({ "type": "Letter", )");
    AssetStore::Current().LoadLater("broken", [](const std::shared_ptr<Asset>&) { });
    RunFrame();
    EXPECT_THAT(Log.Take(), ElementsAre(testing::StartsWith("broken:1:")));
}

}

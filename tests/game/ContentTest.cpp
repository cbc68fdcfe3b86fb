/*
 * Reads the game's whole content and checks that it loads, that levels can be laid out and that
 * texts and languages agree. The tests walk the paths of the current AssetStore and put the path
 * into their messages, so one run names all the files at fault. ReadTexts and FindMarks turn
 * language files into maps and marks that can be compared.
 */
#include "core/app/scenes/SceneReference.h"
#include "engine/content/ContentParser.h"
#include "engine/content/Packs.h"
#include "match3/levels/Level.h"
#include "match3/levels/LevelBuilderOriginsFactory.h"
#include "support/SceneTest.h"

#include <map>
#include <regex>
#include <set>

namespace Morvane::Game {

class ContentTest : public SceneTest {
protected:
    using Texts = std::map<std::string, std::string>;

    static void ReadEveryFile();
    static Texts ReadTexts(const std::string& language)
    {
        const auto file = Engine::ContentParser::Parse(Engine::AssetStore::Current().ReadText(language + ".json"));
        Texts texts;
        for (const auto& [id, text] : file.AsObject())
            texts.emplace(id, text.AsText());
        return texts;
    }
    /// The places for numbers and the tags.
    static std::multiset<std::string> FindMarks(const std::string& text)
    {
        // "Buy {0} for <b>{1}</b>" gives {0}, <b>, {1} and </b>. A multiset lets a translation put
        // them in another order, but not drop or double one.
        static const std::regex mark(R"(\{\d[^}]*\}|<[^>]*>)");
        return { std::sregex_token_iterator(text.begin(), text.end(), mark), std::sregex_token_iterator() };
    }
};

void ContentTest::ReadEveryFile()
{
    auto& store = Engine::AssetStore::Current();
    const auto paths = store.GetPathsBelow("");
    // Without any paths the loop would check nothing and pass. ASSERT leaves only this method, so
    // a caller still goes on to its own next lines.
    ASSERT_FALSE(paths.empty());
    for (const auto& path : paths) {
        const auto asset = store.Load(path);
        EXPECT_TRUE(asset) << path;
        // Loading such an asset gives just the path of a scene, so the scene has to be read as
        // well.
        if (const auto scene = std::dynamic_pointer_cast<Core::SceneReference>(asset))
            EXPECT_TRUE(store.ReadScene(scene->GetScenePath())) << path;
    }
}

TEST_F(ContentTest, EveryLevelHasABoard)
{
    auto& store = Engine::AssetStore::Current();
    Match3::LevelBuilderOriginsFactory origins;
    // The try stands inside the loop so that a level that throws is noted and the others still
    // have their turn.
    for (const auto& path : store.GetPathsOf(Engine::TypeOf<Match3::Level>()))
        try {
            EXPECT_TRUE(store.Load<Match3::Level>(path)->MakeLayout(origins)) << path;
        } catch (const std::exception& error) {
            ADD_FAILURE() << path << ": " << error.what();
        }
}

TEST_F(ContentTest, EveryFileCanBeRead) { ReadEveryFile(); }

TEST_F(ContentTest, NothingIsAmissWithoutThePacks)
{
    // This has to be a copy taken before the change: the folders are shared by the whole program
    // and must be put back for later tests.
    const auto packs = Engine::Packs::GetFolders();
    Engine::Packs::Use({});
    ReadEveryFile();
    Engine::Packs::Use(packs);
}

/// Ids look alike: "popups.settings.title". One that is no text begins with another word than they.
TEST_F(ContentTest, EveryTextThatIsAskedForIsWritten)
{
    const auto texts = ReadTexts("texts/English");
    std::set<std::string> subjects;
    for (const auto& [id, text] : texts)
        subjects.insert(id.substr(0, id.find('.')));
    // Group 1 is the whole id and group 2 its first word, here "popups". A quoted string directly
    // before a colon is a key and is passed over, as the ids in the language files are.
    const std::regex value(R"re("(([a-z]+)(\.[\w-]+)+)"(?!:))re");
    auto& store = Engine::AssetStore::Current();
    for (const auto& path : store.GetPathsBelow("")) {
        const std::string file = store.ReadText(path + ".json");
        for (std::sregex_iterator each(file.begin(), file.end(), value), end; each != end; ++each)
            EXPECT_TRUE(texts.contains(each->str(1)) || !subjects.contains(each->str(2)))
                << path << " asks for the text " << each->str(1);
    }
}

TEST_F(ContentTest, EveryLanguageHasEveryText)
{
    const auto english = ReadTexts("texts/English");
    const auto languages = Engine::AssetStore::Current().GetPathsBelow("texts");
    EXPECT_GT(languages.size(), 1u);
    for (const auto& language : languages) {
        const auto texts = ReadTexts(language);
        for (const auto& [id, text] : english) {
            const auto found = texts.find(id);
            if (found == texts.end())
                ADD_FAILURE() << language << " lacks \"" << id << "\": \"" << text << "\"";
            else
                EXPECT_EQ(FindMarks(found->second), FindMarks(text)) << language << ", " << id;
        }
        // The other direction: an id that English lacks is a leftover.
        for (const auto& [id, text] : texts)
            EXPECT_TRUE(english.contains(id)) << language << " has \"" << id << "\", which the game no longer uses";
    }
}

}

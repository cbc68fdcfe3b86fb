#include "core/app/scenes/SceneReference.h"
#include "engine/content/ContentParser.h"
#include "support/SceneTest.h"

#include <map>
#include <regex>
#include <set>

namespace Morvane::Game {

class ContentTest : public SceneTest {
protected:
    using Texts = std::map<std::string, std::string>;

    static Texts ReadTexts(const std::string& language)
    {
        const auto file = Engine::ContentParser::Parse(Engine::AssetStore::Current().ReadText(language + ".json"));
        Texts texts;
        for (const auto& [id, text] : file.Get("_texts").AsObject())
            texts.emplace(id, text.AsText());
        return texts;
    }
    /// The places for numbers and the tags.
    static std::multiset<std::string> FindMarks(const std::string& text)
    {
        static const std::regex mark(R"(\{\d[^}]*\}|<[^>]*>)");
        return { std::sregex_token_iterator(text.begin(), text.end(), mark), std::sregex_token_iterator() };
    }
};

TEST_F(ContentTest, EveryFileCanBeRead)
{
    auto& store = Engine::AssetStore::Current();
    const auto paths = store.GetPathsBelow("");
    ASSERT_FALSE(paths.empty());
    std::set<std::string> scenes { "scenes/entry" };
    for (const auto& name : store.GetPathsBelow("names"))
        scenes.insert(store.Load<Core::SceneReference>(name)->GetScenePath());
    for (const auto& path : paths) {
        if (scenes.contains(path))
            EXPECT_TRUE(store.ReadScene(path)) << path;
        else
            EXPECT_TRUE(store.Load(path)) << path;
    }
}

TEST_F(ContentTest, EveryLanguageHasEveryText)
{
    const auto english = ReadTexts("texts/English");
    for (const std::string language : { "texts/German" }) {
        const auto texts = ReadTexts(language);
        for (const auto& [id, text] : english) {
            const auto found = texts.find(id);
            if (found == texts.end())
                ADD_FAILURE() << language << " lacks \"" << id << "\": \"" << text << "\"";
            else
                EXPECT_EQ(FindMarks(found->second), FindMarks(text)) << language << ", " << id;
        }
        for (const auto& [id, text] : texts)
            EXPECT_TRUE(english.contains(id)) << language << " has \"" << id << "\", which the game no longer uses";
    }
}

}

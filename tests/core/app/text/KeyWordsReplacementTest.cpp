/*
 * Checks how key words marked with @ in a text are replaced by the values of their providers. The
 * fixture builds one object with three providers and the system that reads them, and fills their
 * fields before the object enters the world. One test compares finished texts, the other follows a
 * replacement that updates itself.
 */
#include "core/app/text/KeyWordsReplacementSystem.h"

#include "engine/SceneObject.h"
#include "engine/World.h"
#include "support/Fields.h"

#include <gtest/gtest.h>

namespace Morvane::Core {

class KeyWordsReplacementTest : public testing::Test {
protected:
    KeyWordsReplacementTest()
    {
        // One key word is the beginning of another, and the last value holds both "$&", which has
        // a meaning in regular expression replacements, and a further key word. It must come out
        // unchanged.
        for (const auto& [keyWord, value] :
            { std::pair("user", "Ann"), { "name", "Bo" }, { "name-full", "A$&B @name" } }) {
            auto& provider = _object->Add<SimpleKeyWordReplacementProvider>();
            SetField(provider, "_keyWordBody", std::string(keyWord));
            SetField(provider, "_replaceToValue", std::string(value));
            _providers.emplace_back(provider);
        }
        auto& system = _object->Add<KeyWordsReplacementSystem>();
        SetField(system, "_replacementProviders", _providers);
        System = system;
        // Placed only now, so the components enter the world with their fields already set.
        Engine::SceneObject::Place(std::move(_object));
    }

    Engine::World World;
    Engine::Ref<KeyWordsReplacementSystem> System;

private:
    std::unique_ptr<Engine::SceneObject> _object = std::make_unique<Engine::SceneObject>("Texts");

protected:
    std::vector<Engine::Ref<KeyWordReplacementProvider>> _providers;
};

TEST_F(KeyWordsReplacementTest, ReplacesWholeWordsOnceAndLiterally)
{
    const std::pair<const char*, const char*> cases[] {
        { "Hi @user, hi @name.", "Hi Ann, hi Bo." },
        { "@user_name a@name @names @ü @nameü", "@user_name a@name @names @ü @nameü" },
        { "@name-full", "A$&B @name" },
        { "@other", "@other" },
    };
    for (const auto& [text, result] : cases)
        EXPECT_EQ(System->Replace(text), result);
}

TEST_F(KeyWordsReplacementTest, KeepsTextsUpToDate)
{
    const auto greeting = System->GetReplacement("Hi @user");
    // Asking for the same text again gives the same replacement object.
    EXPECT_EQ(System->GetReplacement("Hi @user"), greeting);
    int updates = 0;
    const auto subscription = greeting->Updated.Add([&] { ++updates; });
    // The event alone is not enough: the result is still "Hi Ann", so Updated stays silent.
    _providers[0]->TargetValueChanged.Raise();
    EXPECT_EQ(updates, 0);
    SetField(dynamic_cast<SimpleKeyWordReplacementProvider&>(*_providers[0]), "_replaceToValue", std::string("Eve"));
    _providers[0]->TargetValueChanged.Raise();
    EXPECT_EQ(updates, 1);
    EXPECT_EQ(greeting->GetResult(), "Hi Eve");
}

}

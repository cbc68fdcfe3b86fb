/*
 * Runs saving and loading through one body of Sync calls: Write lets it fill a tree and returns
 * the text, and Read gives it a tree parsed from text. Whole texts are compared in many places, so
 * the order of ids and the omission of defaults are part of what is checked. The cases go from
 * plain values through lists, dictionaries and created objects to missing branches, misplaced
 * calls and failures. For content that is no longer known, the same UnknownElements object has to
 * go to Read and then to Write, because it carries the skipped parts across.
 */
#include "core/state/SaveText.h"

#include "core/state/SynchronizationExtensions.h"
#include "core/state/UnknownElements.h"
#include "support/LogWatch.h"

#include <gmock/gmock.h>

namespace Morvane::Core {

using testing::ElementsAre;

namespace {

    enum class Mood { Calm = 0, Happy = 3 };

    // The name is synchronized without a default and so is written even when it is "nobody". The
    // age has the default 1, so a saved pet of age 1 shows no age in the texts below.
    struct Pet final : ISynchronizable {
        Pet() = default;
        explicit Pet(std::string name)
            : Name(std::move(name))
        {
        }

        void Sync(State& state) override
        {
            state.Sync("name", Name);
            state.Sync("age", Age, 1);
        }

        std::string Name = "nobody";
        int Age = 1;
    };
    using PetPointer = std::shared_ptr<Pet>;

    /// Knows pets by their kind; the content has only cats and dogs.
    struct PetFactory final : ISynchronizationFactory<PetPointer> {
        std::unique_ptr<Node> Serialize(const PetPointer& pet) override
        {
            // The kind becomes the "Factory" entry of an element. A null pet is saved as "none",
            // with no "Object" beside it.
            return std::make_unique<ValueNode<std::string>>(pet ? "cat" : "none");
        }
        void Deserialize(const Node& node, PetPointer& pet) override
        {
            const auto kind = *ReadValue<std::string>(node);
            // This error type marks the element as unknown rather than the save as broken: the
            // list skips it, logs its text and goes on with the next element.
            if (kind != "cat" && kind != "none")
                throw UnknownElementError("pet '" + kind + "'");
            pet = kind == "none" ? nullptr : std::make_shared<Pet>("new");
        }
    };

    // Returns the message rather than letting the test stop, so that message and place can be
    // compared. Exceptions not derived from Engine::Error pass through.
    std::string GetErrorText(const std::function<void()>& body)
    {
        try {
            body();
            return "no error";
        } catch (const Engine::Error& error) {
            return error.what();
        }
    }

}

TEST(StateTest, SavesPlainValuesInTheirOwnForm)
{
    int count = 7;
    float speed = 2;
    bool isOpen = true;
    std::string name = "Rex";
    Mood mood = Mood::Happy;
    Engine::DateTime date(2026, 12, 19, 13, 6, 58);
    Engine::Vector2Int cell { 3, -1 };
    Engine::RectInt area { 1, 2, 3, 4 };
    const auto body = [&](State& state) {
        state.Sync("count", count);
        state.Sync("speed", speed);
        state.Sync("isOpen", isOpen);
        state.Sync("name", name);
        state.Sync("mood", mood, Mood::Calm);
        state.Sync("date", date);
        state.Sync("cell", cell);
        state.Sync("area", area);
    };
    const std::string saved = Write(body);
    // The enum is saved as its number and appears because 3 differs from its default 0. The whole
    // float keeps ".0", which tells it from an int in the text.
    EXPECT_EQ(saved,
        R"({"count":7,"speed":2.0,"isOpen":true,"name":"Rex","mood":3,"date":"12/19/2026 13:06:58",)"
        R"("cell":{"x":3,"y":-1},"area":{"x":1,"y":2,"width":3,"height":4}})");

    // Each value is wiped first, so the second text can equal the first only if Read brought all
    // of them back.
    count = 0, speed = 0, isOpen = false, name = "", mood = Mood::Calm, date = {}, cell = {}, area = {};
    Read(saved, body);
    EXPECT_EQ(Write(body), saved);
}

TEST(StateTest, AMissingValueStaysOrTakesItsDefault)
{
    int kept = 7, defaulted = 7;
    const auto body = [&](State& state) {
        state.Sync("kept", kept);
        state.Sync("defaulted", defaulted, 0);
    };
    Read("{}", body);
    EXPECT_EQ(kept, 7);
    EXPECT_EQ(defaulted, 0);
    // After the read, "defaulted" equals its default 0 and is left out, while "kept" has no
    // default and is written with its 7.
    EXPECT_EQ(Write(body), R"({"kept":7})") << "a default is not written";
}

TEST(StateTest, ReadsAFloatThatIsNoNumber)
{
    float value = std::numeric_limits<float>::infinity();
    const auto body = [&](State& state) { state.Sync("value", value); };
    const std::string saved = Write(body);
    // JSON has no number for infinity, so it is written as a string. Reading accepts that string
    // for a float but throws on other words, such as "fast" below.
    EXPECT_EQ(saved, R"({"value":"Infinity"})");
    value = 0;
    Read(saved, body);
    EXPECT_EQ(value, std::numeric_limits<float>::infinity());
    EXPECT_THROW(Read(R"({"value":"fast"})", body), Engine::InvalidOperationError);
}

TEST(StateTest, ListsTakeTheSavedLengthOrKeepTheirOwn)
{
    const std::string saved = R"({"items":[1,2,3]})";
    std::vector<int> items { 6, 7, 8, 9, 10 };
    Read(saved, [&](State& state) { state.Sync("items", items, KeepCount); });
    // With KeepCount the list stays five long: the three saved values replace 6, 7 and 8, and the
    // last two are left alone.
    EXPECT_THAT(items, ElementsAre(1, 2, 3, 9, 10));
    Read(saved, [&](State& state) { state.Sync("items", items); });
    EXPECT_THAT(items, ElementsAre(1, 2, 3));
    // An absent id leaves the list untouched, whereas an explicit null empties it. With KeepCount,
    // null is an error, since the list may not shrink.
    Read("{}", [&](State& state) { state.Sync("items", items); });
    EXPECT_THAT(items, ElementsAre(1, 2, 3));
    Read(R"({"items":null})", [&](State& state) { state.Sync("items", items); });
    EXPECT_TRUE(items.empty());
    EXPECT_EQ(
        GetErrorText([&] { Read(R"({"items":null})", [&](State& state) { state.Sync("items", items, KeepCount); }); }),
        "[Dictionary: '']  Can't deserialize container with null data  while isResizeAllowed is false.");
}

TEST(StateTest, DictionariesTakeTheSavedKeysOrKeepTheirOwn)
{
    const std::string saved = R"({"counts":{"a":5,"c":9}})";
    Engine::OrderedMap<std::string, int> counts { { "a", 1 }, { "b", 2 } };
    const auto body = [&](State& state) { state.Sync("counts", counts); };
    Read(saved, [&](State& state) { state.Sync("counts", counts, KeepCount); });
    // The keys stay "a" and "b": "a" takes the saved 5, the unmatched "c" is dropped, and "b",
    // which the save lacks, falls to 0 instead of keeping its 2.
    EXPECT_EQ(Write(body), R"({"counts":{"a":5,"b":0}})");
    Read(saved, body);
    EXPECT_EQ(Write(body), saved);

    Engine::OrderedMap<int, float> byNumber { { 12, 0.5f } };
    // JSON keys are text, so a dictionary with int keys needs a synchronizer to turn them into
    // text and back.
    IntSynchronizer keys;
    const auto typed = [&](State& state) { state.Sync("byNumber", byNumber, keys); };
    EXPECT_EQ(Write(typed), R"({"byNumber":{"12":0.5}})");
    Read(R"({"byNumber":{"-3":1.5}})", typed);
    // The saved keys replaced the old ones: 12 is gone, and the negative key was parsed.
    EXPECT_EQ(byNumber.begin()->first, -3);
}

TEST(StateTest, ExistingObjectsStayAndReadWhatIsThere)
{
    const std::vector<PetPointer> before { std::make_shared<Pet>("a"), std::make_shared<Pet>("b") };
    std::vector<PetPointer> pets = before;
    const auto body = [&](State& state) { state.Sync("pets", pets); };
    Read(R"({"pets":[{"name":"Rex","age":4}]})", body);
    // The pointers are compared, not the pets: without a way to create objects the list keeps its
    // own two, and the values are read into them. The save has one element, so the second pet
    // remains as it was.
    EXPECT_EQ(pets, before);
    EXPECT_EQ(Write(body), R"({"pets":[{"name":"Rex","age":4},{"name":"b"}]})");

    Engine::OrderedMap<std::string, PetPointer> byName { { "left", before[0] }, { "right", before[1] } };
    // Entries are matched by key, not by position: "other" belongs to nobody and is ignored, and
    // "left" keeps the name "Rex" from the read above.
    Read(R"({"byName":{"other":{"name":"x"},"right":{"name":"Ada"}}})",
        [&](State& state) { state.Sync("byName", byName); });
    EXPECT_EQ(byName.GetCount(), 2u);
    EXPECT_EQ(before[0]->Name, "Rex");
    EXPECT_EQ(before[1]->Name, "Ada");

    pets[0] = nullptr;
    // Without a creating function a null element could not be restored, so saving it is refused,
    // and the message names the list.
    EXPECT_EQ(GetErrorText([&] { Write(body); }), "[List: 'pets'] Synchronized argument can't be null.");
}

TEST(StateTest, CreatedObjectsMayBeNone)
{
    std::vector<PetPointer> pets { std::make_shared<Pet>("a"), nullptr, std::make_shared<Pet>("c") };
    // The function is the means of making missing objects on load. With it, null elements are
    // allowed and are written as null.
    const auto body = [&](State& state) { state.Sync("pets", pets, [] { return std::make_shared<Pet>(); }); };
    const std::string saved = Write(body);
    EXPECT_EQ(saved, R"({"pets":[{"name":"a"},null,{"name":"c"}]})");
    pets.clear();
    Read(saved, body);
    EXPECT_EQ(Write(body), saved);

    auto pet = std::make_shared<Pet>("own");
    const auto single = [&](State& state) { state.Sync("pet", pet, [] { return std::make_shared<Pet>(); }); };
    // An absent id leaves the object in place, but a saved null clears the pointer.
    Read("{}", single);
    EXPECT_EQ(pet->Name, "own");
    Read(R"({"pet":null})", single);
    EXPECT_EQ(pet, nullptr);
}

TEST(StateTest, AFactoryMakesObjectsAgain)
{
    PetFactory factory;
    std::vector<PetPointer> pets { std::make_shared<Pet>("a"), nullptr };
    const auto body = [&](State& state) { state.Sync("pets", pets, factory); };
    const std::string saved = Write(body);
    EXPECT_EQ(saved, R"({"pets":[{"Factory":"cat","Object":{"name":"a"}},{"Factory":"none"}]})");
    // An element may lack its "Object"; the pet then keeps what the factory gave it, here the name
    // "new".
    Read(R"({"pets":[{"Factory":"cat"},{"Factory":"none"}]})", body);
    EXPECT_EQ(pets[0]->Name, "new") << "without values of its own";
    EXPECT_EQ(pets[1], nullptr);
    EXPECT_EQ(
        GetErrorText([&] { Read(R"({"pets":{}})", body); }), "[Dictionary: '']  Invalid object node with id pets.");
}

TEST(StateTest, WhatTheContentNoLongerKnowsIsSkippedAndWrittenBack)
{
    // Two kinds of leftovers are tested: a pet whose kind the factory refuses, and a neighbour
    // whose key is not in the dictionary. "visitors" is absent from the save as well, which must
    // cause no error.
    LogWatch log;
    PetFactory factory;
    std::vector<PetPointer> pets, visitors;
    Engine::OrderedMap<std::string, PetPointer> neighbours { { "Ada", std::make_shared<Pet>() } };
    int last = 0;
    const auto body = [&](State& state) {
        state.BeginDictionary("home");
        state.Sync("pets", pets, factory);
        state.Sync("visitors", visitors);
        state.Sync("neighbours", neighbours);
        state.EndDictionary();
        state.Sync("last", last);
    };
    UnknownElements unknown;
    Read(R"({"home":{"pets":[{"Factory":"dodo","Object":{"eggs":[2]}},{"Factory":"cat"}],)"
         R"("neighbours":{"Bo":{"age":9},"Ada":{"name":"Ada","age":2}}},"last":5})",
        body, &unknown);
    // Changed after loading, so that the expected text shows Ada written from the live object and
    // not copied from the old save.
    neighbours.begin()->second->Age = 3;
    ASSERT_EQ(pets.size(), 1u);
    EXPECT_EQ(last, 5);
    // The refused pet is logged with its path. The unmatched key "Bo" is kept without a log line.
    EXPECT_THAT(log.Take(), ElementsAre("Skipped in the save at /home/pets: pet 'dodo'"));
    // Unknown elements follow the known ones, so the dodo, first in the old save, now comes after
    // the cat, and "Bo" comes after "Ada".
    EXPECT_EQ(Write(body, &unknown),
        R"({"home":{"pets":[{"Factory":"cat","Object":{"name":"new"}},{"Factory":"dodo","Object":{"eggs":[2]}}],"visitors":[],)"
        R"("neighbours":{"Ada":{"name":"Ada","age":3},"Bo":{"age":9}}},"last":5})");
}

TEST(StateTest, ABranchThatTheSaveLacksLeavesEverythingAsItIs)
{
    int inner = 7, after = 0, defaulted = 7;
    std::vector<int> items { 1 };
    // Begin and End calls are paired as usual inside a branch that doesn't exist. Nothing is read
    // there, so "inner" and "items" stay, yet an explicit default still applies and "defaulted"
    // becomes 2. Reading "after" shows that the state is back at the root.
    Read(R"({"after":1})", [&](State& state) {
        state.BeginDictionary("missing");
        state.BeginList("list");
        state.SyncElement(inner);
        state.BeginDictionaryElement();
        state.Sync("items", items);
        state.Sync("defaulted", defaulted, 2);
        state.EndDictionaryElement();
        state.EndList();
        state.EndDictionary();
        state.Sync("after", after);
    });
    EXPECT_EQ(inner, 7);
    EXPECT_THAT(items, ElementsAre(1));
    EXPECT_EQ(defaulted, 2);
    EXPECT_EQ(after, 1);
}

TEST(StateTest, SaysWhereACallDoesNotFit)
{
    int value = 0;
    // Each body calls a method that the current level doesn't support, or ends a level that was
    // not begun. The message starts with the kind and id of that level, except for the surplus End
    // at the root.
    const struct {
        std::function<void(State&)> Body;
        std::string Text;
    } cases[] = {
        { [&](State& state) { state.BeginList("items"), state.Sync("a", value); },
            "[List: 'items'] Invalid method type. Method is not supported by the List state." },
        { [&](State& state) { state.SyncElement(value); },
            "[Dictionary: 'root'] Invalid method type. Method is not supported by the Dictionary state." },
        { [&](State& state) { state.BeginList("items"), state.EndDictionary(); },
            "[List: 'items'] Invalid method type. Method is not supported by the List state." },
        { [&](State& state) { state.EndDictionary(); }, "Invalid call of EndList/EndListElement/" },
    };
    for (const auto& [body, text] : cases)
        EXPECT_THAT(GetErrorText([&] { Write(body); }), testing::StartsWith(text));
    // A null where a dictionary is expected is an error, unlike an absent id, which is treated as
    // an empty branch.
    EXPECT_EQ(GetErrorText([&] { Read(R"({"a":null})", [](State& state) { state.BeginDictionary("a"); }); }),
        "The node with id 'a' is 'NullNode' but accessed as 'DictionaryNode'.");
}

TEST(StateTest, AFailureInsideAnObjectLeavesTheStateWhereItWas)
{
    // Throws with two levels still open, so the state itself must close them.
    struct Broken final : ISynchronizable {
        void Sync(State& state) override
        {
            state.BeginDictionary("half");
            state.BeginList("open");
            throw Engine::InvalidOperationError("broken");
        }
    } broken;
    // Ends a level that it did not begin, namely the one opened for the object itself.
    struct Unpaired final : ISynchronizable {
        void Sync(State& state) override { state.EndDictionary(); }
    } unpaired;
    int after = 1;
    // Both errors are caught inside the body and saving goes on. "after" lands beside the two
    // objects at the root, so neither the levels left open nor the surplus End shifted the
    // position. What was begun before the failure stays in the text.
    EXPECT_EQ(Write([&](State& state) {
        EXPECT_EQ(GetErrorText([&] { state.Sync("broken", broken); }), "broken");
        EXPECT_THAT(GetErrorText([&] { state.Sync("unpaired", unpaired); }), testing::StartsWith("Invalid call of"));
        state.Sync("after", after);
    }),
        R"({"broken":{"half":{"open":[]}},"unpaired":{},"after":1})");
}

TEST(StateTest, SpreadsVectorsAndSpansOverSeveralIds)
{
    LogWatch log;
    Engine::Vector2 place { 1, 2 };
    Engine::TimeSpan span(5'000'000'000);
    const auto body = [&](State& state) {
        SyncVector2(state, "place", place);
        SyncTimeTicks(state, "span", span);
    };
    EXPECT_EQ(Write(body), R"({"place.x":1.0,"place.y":2.0,"span.ticks":"5000000000"})");
    // "place.y" is absent and keeps its 2. Ticks are saved as a string, and one that can't be
    // parsed is logged instead of thrown, so the span keeps its old value.
    Read(R"({"place.x":5.0,"span.ticks":"long"})", body);
    EXPECT_EQ(place, (Engine::Vector2 { 5, 2 }));
    EXPECT_EQ(span.GetTicks(), 5'000'000'000);
    EXPECT_THAT(log.Take(), ElementsAre("Error syncing 'span' parameter. Couldn't parse long value"));

    Engine::DateTime local(2026, 1, 2, 3, 4, 5, Engine::DateTimeKind::Local);
    // The written text is of no interest here: a date of the wrong kind is reported in the log and
    // does not stop the save.
    Write([&](State& state) { SyncDateTime(state, "exit", local, Engine::DateTimeKind::Utc); });
    EXPECT_THAT(
        log.Take(), ElementsAre("Wrong date time kind while synchronizing exit: expected Utc, actual is Local"));
}

}

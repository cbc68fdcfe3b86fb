/*
 * Puts saves as JSON text into trees held in memory, runs them through the converters that the
 * factory gives for two versions, and compares the compact text that comes back. Convert passes
 * the same trees and the same set of modified groups to one converter after another, so a later
 * step works on what an earlier one has left. Both stay between conversions within a test.
 */
#include "game/services/saves/ConvertersFactory.h"

#include "core/state/JsonNodeSerializer.h"
#include "core/state/synchronizers/NodeCasts.h"

#include <gmock/gmock.h>

namespace Morvane::Game {

using Core::SaveGroupKind;

class SaveConvertersTest : public testing::Test {
protected:
    // The old tree goes first, so that a test can set the same group again for its next case.
    void SetSave(SaveGroupKind group, std::string_view text)
    {
        _trees.Remove(group);
        _trees.Add(group, Core::TakeDictionary(Core::JsonNodeSerializer::DeserializeText(text)));
    }
    // The first three characters of the serialized text are cut off, so that the rest compares
    // with plain JSON.
    std::string GetSave(SaveGroupKind group) const
    {
        return Core::JsonNodeSerializer(Core::JsonNodeSerializer::Layout::Compact)
            .Serialize(**_trees.Find(group))
            .substr(3);
    }
    void Convert(std::string_view from, std::string_view to)
    {
        for (const auto& converter :
            ConvertersFactory().CreateConverters(Core::SaveVersion(from), Core::SaveVersion(to)))
            converter->ConvertSaves(_trees, _modified);
    }

    Core::SaveTrees _trees;
    Core::ModifiedGroups _modified;
};

TEST_F(SaveConvertersTest, OnlyTheStepsBetweenTheVersionsAreTaken)
{
    // The start version is left out and the target counts: 0.1.0 to 0.1.1 takes one step, while
    // 0.1.2 to 2.0.0 takes none, as the last step leads to 0.1.2.
    const struct {
        std::string From, To;
        size_t Count;
    } cases[] = { { "0.0.0", "1.0.0", 3 }, { "0.1.0", "0.1.1", 1 }, { "0.1.1", "0.1.2.5", 1 },
        { "0.1.2", "2.0.0", 0 } };
    for (const auto& [from, to, count] : cases)
        EXPECT_EQ(ConvertersFactory().CreateConverters(Core::SaveVersion(from), Core::SaveVersion(to)).size(), count);
}

TEST_F(SaveConvertersTest, TheFirstSavesAreEmptied)
{
    SetSave(SaveGroupKind::Global, R"({"a":1,"b":{}})");
    SetSave(SaveGroupKind::Location, "{}");
    Convert("0.0.0", "0.1.0");
    EXPECT_EQ(GetSave(SaveGroupKind::Global), "{}");
    // The location was empty before and is marked all the same.
    EXPECT_THAT(_modified, testing::ElementsAre(SaveGroupKind::Global, SaveGroupKind::Location));
}

TEST_F(SaveConvertersTest, ThePlayerIsInTheLastChapterBeforeTheFirstLockedOne)
{
    const std::string first = "718d8d79482f40048985327207ddc1d6", second = "1a7f91de2da6245879bf0009dc386f24";
    const std::string open = R"("Object":{"IsLocked":false}})";
    // The search ends at the first locked chapter, so the open y behind x does not count. The 7 is
    // no state and is passed over. An unknown chapter such as new is kept but gets no pet, and
    // when the first one is locked both ids are empty.
    const struct {
        std::string States, Pet, Chapter;
    } cases[] = {
        { R"({"Factory":")" + first + "\"," + open + R"(,{"Factory":")" + second + "\"," + open +
                R"(,{"Factory":"x","Object":{"IsLocked":true}},{"Factory":"y",)" + open,
            "110590517751544da9134ee908c71790", second },
        // A locked chapter is saved without the flag.
        { R"({"Factory":")" + first + "\"," + open + R"(,7,{"Factory":"x","Object":{}})",
            "aa7b820be6373489c9513513cd713186", first },
        { R"({"Factory":"new",)" + open, "", "new" },
        { R"({"Factory":"x","Object":{"IsLocked":true}})", "", "" },
    };
    for (const auto& [states, pet, chapter] : cases) {
        const std::string start = R"({"ProgressionManager":{"ProgressionChapterStates":[)" + states + "]";
        SetSave(SaveGroupKind::Global, start + "}}");
        Convert("0.1.0", "0.1.1");
        EXPECT_EQ(GetSave(SaveGroupKind::Global),
            start + R"(,"ActualPetId":")" + pet + R"(","ActualChapterId":")" + chapter + "\"}}");
        // The set is not cleared between the cases, yet it holds the group once.
        EXPECT_THAT(_modified, testing::ElementsAre(SaveGroupKind::Global));
    }
}

TEST_F(SaveConvertersTest, DecorationsOfDoneQuestsGetTheirNewLook)
{
    // One quest is in state 3 and one in state 2, and of the two decorations just the first
    // changes its look.
    SetSave(SaveGroupKind::Global, R"({"QuestManager":{"Quests":[
        {"Factory":"e6d535b3d79dfcd4e9decc67916639dc","Object":{"State":3}},
        {"Factory":"f71a087345180d84bb15b2fb504a3e9c","Object":{"State":2}}]}})");
    const auto location = [](int look) {
        return R"({"DecorationsManager":{"DecorationStates":{"06d39253173c14343b427c6e90b4b970":{"Object":{"SkinIndex":)" +
            std::to_string(look) + R"(}},"c90bc7458329fea47b0e2164aad41555":{"Object":{"SkinIndex":0}}}}})";
    };
    SetSave(SaveGroupKind::Location, location(0));
    Convert("0.1.1", "0.1.2");
    EXPECT_EQ(GetSave(SaveGroupKind::Location), location(1));
    EXPECT_THAT(_modified, testing::ElementsAre(SaveGroupKind::Global, SaveGroupKind::Location));

    SetSave(SaveGroupKind::Location, location(2));
    _modified.Clear();
    Convert("0.1.1", "0.1.2");
    EXPECT_EQ(GetSave(SaveGroupKind::Location), location(2)) << "the player has chosen another one";
    EXPECT_TRUE(_modified.IsEmpty());
}

}

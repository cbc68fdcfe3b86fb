/*
 * Checks the tree of chip tags and the sets made from them. A tag may have several parents, and a
 * question about a general tag is answered by any tag below it. Sets use the same relation to
 * avoid holding a tag next to a more general one that covers it. The last test takes lists of tags
 * through the synchronizer and back.
 */
#include "match3/board/chip/ChipTagSet.h"

#include "core/state/nodes/ValueNode.h"
#include "engine/Error.h"
#include "match3/board/chip/ChipTagSynchronizer.h"
#include "support/Board.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

class ChipTagTest : public testing::Test {
protected:
    static ChipTagSet::Tag Make(std::vector<ChipTagSet::Tag> parents = {}, bool isAbstract = false)
    {
        return std::make_shared<ChipTag>(std::move(parents), isAbstract);
    }
    static ChipTagSet Set(std::initializer_list<ChipTagSet::Tag> tags)
    {
        ChipTagSet set(AbstractTags::Allowed);
        for (const auto& tag : tags)
            set.Add(tag);
        return set;
    }
    static std::vector<ChipTagSet::Tag> List(const ChipTagSet& set) { return { set.begin(), set.end() }; }

    // Each tag is built from those above it, so parents have to be declared first.
    ChipTagSet::Tag Anything = Make();
    ChipTagSet::Tag Coloured = Make({ Anything }, true);
    ChipTagSet::Tag Special = Make();
    ChipTagSet::Tag Red = Make({ Coloured });
    ChipTagSet::Tag Blue = Make({ Coloured });
    ChipTagSet::Tag RedBomb = Make({ Red, Special });
};

TEST_F(ChipTagTest, ATagIsBelowAllThatItsParentsLeadTo)
{
    EXPECT_TRUE(RedBomb->IsChildOf(*Anything));
    EXPECT_TRUE(RedBomb->IsChildOf(*Special));
    EXPECT_FALSE(Red->IsChildOf(*Red));
    EXPECT_FALSE(Coloured->IsChildOf(*Red));
}

TEST_F(ChipTagTest, ParentsInACircleAreFollowedOnce)
{
    // Now Anything leads to Red, Red to Coloured and Coloured back to Anything. Looking for
    // Special, which isn't on the way, must still come to an end.
    SetField(*Anything, "_parents", std::vector { Red });
    EXPECT_TRUE(Anything->IsChildOf(*Coloured));
    EXPECT_FALSE(Anything->IsChildOf(*Special));
    SetField(*Anything, "_parents", std::vector<ChipTagSet::Tag>()); // nobody else frees a circle
}

TEST_F(ChipTagTest, QuestionsAreMetByTheTagOrAnyBelowIt)
{
    const auto set = Set({ Blue, RedBomb });
    // Both tags are below Coloured, and the first in the set is found.
    EXPECT_EQ(set.Find(*Coloured), Blue.Get());
    // Blue comes first in the set, but Special is asked for first and RedBomb is below it.
    EXPECT_EQ(set.FindFirstOf(std::vector { Special, Blue }), RedBomb.Get()) << "the asked order decides";
    EXPECT_EQ(set.FindFirstChildOf(*Blue), nullptr);
    // Coloured is abstract and is passed over.
    EXPECT_EQ(Set({ Coloured, Special }).GetFirst(AbstractTags::Refused), Special.Get());
}

TEST_F(ChipTagTest, ASetKeepsTheMoreGeneralTag)
{
    auto set = Set({ Red, Blue });
    set.Add(Coloured);
    // Coloured takes the place of Red, the first tag below it, and Blue stays. Adding Red again
    // then changes nothing, as Coloured covers it.
    EXPECT_EQ(List(set), (std::vector { Coloured, Blue }));
    set.Add(Red);
    EXPECT_EQ(set.GetCount(), 2u);

    auto colours = Set({ Red, Blue });
    // Removing a general tag takes out just the first one below it, here Red.
    colours.Remove(*Coloured);
    EXPECT_EQ(List(colours), std::vector { Blue });
    EXPECT_THROW(ChipTagSet(AbstractTags::Refused).Add(Coloured), Engine::ArgumentError);
}

TEST_F(ChipTagTest, LayoutsNameTagsByTheirAssets)
{
    Red->SetPath("match3/tags/Red");
    Blue->SetPath("match3/tags/Blue");
    ChipTagSynchronizer synchronizer(std::make_shared<ChipTagContainer>(std::vector { Red, Blue }));
    // The other way round than in the container, so the order must come from the list itself.
    std::vector tags { Blue, Red };
    const auto node = synchronizer.Serialize(tags);
    std::vector<ChipTagSet::Tag> read;
    synchronizer.Deserialize(*node, read);
    EXPECT_EQ(read, tags);

    try {
        synchronizer.Deserialize(Core::ValueNode<std::string>("X"), read.front());
        FAIL();
    } catch (const Engine::InvalidOperationError& error) {
        EXPECT_STREQ(error.what(), "Can't deserialize ChipTagSet. Didn't find chip tag 'X'.");
    }
}

}

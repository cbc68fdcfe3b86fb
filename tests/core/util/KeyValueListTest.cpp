/*
 * Checks a list of pairs that keeps its order and allows repeated keys. It is tested directly and
 * through an asset, whose content may give pairs or two parallel columns. Incomplete entries are
 * dropped with a log entry, while the others still load.
 */
#include "core/util/KeyValueList.h"
#include "core/app/DataId.h"
#include "engine/content/ContentParser.h"
#include "support/SceneTest.h"

#include <gmock/gmock.h>

namespace Morvane::Core {

using testing::ElementsAre;
using testing::Pair;

class Shelf final : public DataId {
public:
    static void Describe(Engine::TypeBuilder<Shelf>& type) { type.Field("_content", &Shelf::Content); }

    KeyValueList<std::string, int> Content;
};
REGISTER_TYPE(Shelf);

class KeyValueListTest : public SceneTest {
protected:
    // Wraps the given JSON as the list of a Shelf and loads it, so that each test writes only the
    // part it is about.
    KeyValueList<std::string, int>& Read(const std::string& content)
    {
        return LoadAsset<Shelf>("shelf", R"({ "type": "Shelf", "_content": )" + content + " }").Content;
    }
};

TEST_F(KeyValueListTest, TheFirstPairAnswersForARepeatedKey)
{
    KeyValueList<std::string, int> list { { "A", 1 }, { "B", 2 }, { "A", 3 } };
    EXPECT_EQ(list.Get("A"), 1);
    EXPECT_THAT(list.GetAll("A"), ElementsAre(1, 3));

    // Set changes the first A only, and the third pair keeps its 3. RemoveAll then takes both.
    list.Set("A", 9);
    EXPECT_THAT(list, ElementsAre(Pair("A", 9), Pair("B", 2), Pair("A", 3)));
    EXPECT_TRUE(list.RemoveAll("A"));
    EXPECT_THAT(list, ElementsAre(Pair("B", 2)));
}

TEST_F(KeyValueListTest, AMissingKeyIsNamedAndNothingIsAdded)
{
    KeyValueList<std::string, int> list { { "", 0 } };
    try {
        list.Set("X", 1);
        ADD_FAILURE() << "The key was accepted";
    } catch (const Engine::ArgumentOutOfRangeError& error) {
        EXPECT_STREQ(error.what(), "The key X is not found");
    }
    // Set and the lookups leave the list as it was, so the count is still 1.
    EXPECT_FALSE(list.Remove("X"));
    EXPECT_EQ(list.GetOrDefault("X"), 0);
    EXPECT_EQ(list.GetCount(), 1u);
}

TEST_F(KeyValueListTest, ContentHoldsPairsOrTwoColumns)
{
    EXPECT_THAT(Read(R"([["B", 2], ["A", 1]])"), ElementsAre(Pair("B", 2), Pair("A", 1)));
    EXPECT_THAT(Read(R"({ "_serializedKeys": ["A", "A"], "_serializedValues": [1, 2] })"),
        ElementsAre(Pair("A", 1), Pair("A", 2)));
}

TEST_F(KeyValueListTest, AnEntryWithoutItsPartnerIsReportedAndLeftOut)
{
    // B has no value and the value of C is no int, so two entries are reported and D still loads.
    EXPECT_THAT(Read(R"([["A", 1], ["B"], ["C", "three"], ["D", 4]])"), ElementsAre(Pair("A", 1), Pair("D", 4)));
    EXPECT_EQ(Log.Take().size(), 2u);

    // Columns are matched by position. A surplus key or a surplus value has no partner and is
    // named in the log.
    EXPECT_THAT(Read(R"({ "_serializedKeys": ["A", "B", "C"], "_serializedValues": [1, 2] })"),
        ElementsAre(Pair("A", 1), Pair("B", 2)));
    EXPECT_THAT(Log.Take(), ElementsAre("[KeyValueList] Value for key 'C' is lost."));

    EXPECT_THAT(Read(R"({ "_serializedKeys": ["A"], "_serializedValues": [1, 2] })"), ElementsAre(Pair("A", 1)));
    EXPECT_THAT(Log.Take(), ElementsAre("[KeyValueList] Key for value '2' is lost."));
}

}

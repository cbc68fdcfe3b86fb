/*
 * An ordered map and set keep their entries in places that are reused after a removal. These tests
 * fix which place a new entry gets, and what a loop sees when entries come and go meanwhile.
 */
#include "engine/OrderedMap.h"
#include "engine/OrderedSet.h"

#include <gmock/gmock.h>

namespace Morvane::Engine {

using testing::ElementsAre;

TEST(OrderedMapTest, GivesFreedPlacesOutAgainLastOneFirst)
{
    OrderedMap<std::string, int> map { { "a", 1 }, { "b", 2 }, { "c", 3 }, { "d", 4 } };
    map.Remove("b");
    map.Remove("c");
    // The places of b and c are free and c's was freed last, so e goes there, f into b's, and g to
    // the end.
    map["e"] = 5;
    map["f"] = 6;
    map["g"] = 7;
    map.Set("a", 8);

    std::string order;
    for (const auto& [key, value] : map)
        order += key + std::to_string(value);
    EXPECT_EQ(order, "a8f6e5d4g7");
    EXPECT_EQ(OrderedMap(map).begin()->first, "a");
}

TEST(OrderedMapTest, MayChangeWhileItIsWalked)
{
    OrderedSet<int> set { 1, 2, 3 };
    std::vector<int> seen;
    for (const int value : set) {
        seen.push_back(value);
        // Removing the current entry must not upset the loop. 4 then lands in the freed first
        // place, behind the walk, and is not seen.
        set.Remove(value);
        if (value == 2)
            set.Remove(3);
        if (value == 1)
            set.Add(4);
    }
    EXPECT_THAT(seen, ElementsAre(1, 2)) << "4 took the place of 1";
    EXPECT_THAT(set, ElementsAre(4));
}

}

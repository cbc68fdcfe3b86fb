/*
 * Checks small list helpers, mostly through a table of a list before, a change and the list after.
 * Letters stand for elements, so a result reads as a word.
 */
#include "core/util/ListUtils.h"

#include "core/util/KeyValueList.h"

#include <gtest/gtest.h>

#include <cstring>
#include <string>
#include <vector>

namespace Morvane::Core {

TEST(ListUtilsTest, ListsAreChangedInPlace)
{
    using Change = void (*)(std::vector<char>& list);
    // AddSorted compares by the given key, so B goes after its equal b. SwapElementTo gives the
    // same result for 1, 4 and 4, 1: the element at the lower index goes to the higher, and those
    // between move one step left.
    const std::tuple<const char*, Change, const char*> cases[] {
        { "AB", [](std::vector<char>& list) { ListUtils::AddUnique(list, 'B'); }, "AB" },
        { "AB", [](std::vector<char>& list) { ListUtils::AddUnique(list, 'C'); }, "ABC" },
        { "", [](std::vector<char>& list) { ListUtils::AddSorted(list, 'B'); }, "B" },
        { "AbC", [](std::vector<char>& list) { ListUtils::AddSorted(list, 'B', tolower); }, "AbBC" },
        { "ABCDE", [](std::vector<char>& list) { ListUtils::SwapElementTo(list, 1, 4); }, "ACDEB" },
        { "ABCDE", [](std::vector<char>& list) { ListUtils::SwapElementTo(list, 4, 1); }, "ACDEB" },
        { "ABC", [](std::vector<char>& list) { ListUtils::SwapElementTo(list, 2, 2); }, "ABC" },
    };
    for (const auto& [before, change, after] : cases) {
        std::vector<char> list(before, before + strlen(before));
        change(list);
        EXPECT_EQ(std::string(list.begin(), list.end()), after) << before;
    }
}

TEST(ListUtilsTest, TheFirstKeyWithAValueIsFound)
{
    const KeyValueList<char, int> ages { { 'A', 3 }, { 'B', 5 }, { 'C', 5 } };
    EXPECT_EQ(*ListUtils::FindKey(ages, 5), 'B');
    // The result points to a key, so null can mean that no pair has the value.
    EXPECT_EQ(ListUtils::FindKey(ages, 4), nullptr);
}

}

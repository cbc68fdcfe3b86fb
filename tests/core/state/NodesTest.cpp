/*
 * Exercises the two container nodes of a save tree directly: a dictionary addressed by id and a
 * list addressed by position. Failures are compared by exception type and by full message, so
 * rewording a message breaks these tests. Ownership is followed too, as a node taken out of one
 * dictionary is put into another.
 */
#include "core/state/nodes/ListNode.h"

#include "engine/Error.h"

#include <gmock/gmock.h>

namespace Morvane::Core {

// Another exception type escapes and fails the test, while a call that throws nothing yields the
// fallback text, which equals none of the expected messages.
template <class Error>
static std::string GetText(const std::function<void()>& call)
{
    try {
        call();
    } catch (const Error& error) {
        return error.what();
    }
    return "no such error";
}

TEST(DictionaryNodeTest, TellsMissingFromWrong)
{
    DictionaryNode node;
    node.SetValue("count", 5);
    node.SetNull("none");
    EXPECT_EQ(node.GetValue<int>("count"), 5);
    EXPECT_EQ(node.GetValue<int>("missing", 3), 3);
    EXPECT_EQ(GetText<Engine::KeyNotFoundError>([&] { node.GetValue<int>("missing"); }),
        "The value with id 'missing' doesn't exist.");
    // A default stands in for an absent id only. An id that holds a null node still throws,
    // although 3 is passed here.
    EXPECT_EQ(GetText<Engine::InvalidOperationError>([&] { node.GetValue<int>("none", 3); }),
        "The node with id 'none' is 'NullNode' but accessed as 'ValueNode'.");
    EXPECT_EQ(GetText<Engine::InvalidOperationError>([&] { node.GetValue<float>("count"); }),
        "The node with id 'count' is 'ValueNode' but accessed as 'ValueNode'.");
    EXPECT_EQ(
        GetText<Engine::NullReferenceError>([&] { node.SetNode("count", nullptr); }), "Trying to add a null node.");
    EXPECT_EQ(node.GetValue<int>("count"), 5);
}

TEST(DictionaryNodeTest, ChangesAValueInPlaceAndGivesNodesAway)
{
    DictionaryNode node, other;
    node.SetValue("a", 1);
    const Node& first = node.GetNode("a");
    node.SetValue("a", 2);
    // The address is compared: setting a new int keeps the node, so references to it stay valid.
    EXPECT_EQ(&node.GetNode("a"), &first);

    node.SetDictionary("b").SetValue("x", true);
    auto moved = node.RemoveNode("b");
    EXPECT_EQ(moved->GetParent(), nullptr);
    // A removed node loses both parent and id, then takes the id it is added under, here "c".
    EXPECT_EQ(moved->GetId(), "");
    other.SetNode("c", std::move(moved));
    EXPECT_EQ(other.GetDictionary("c").GetId(), "c");
    EXPECT_TRUE(other.GetDictionary("c").GetValue<bool>("x"));
    EXPECT_EQ(node.RemoveNode("b"), nullptr);
}

TEST(ListNodeTest, KeepsPositionsInOrder)
{
    ListNode list;
    list.AddValue(1);
    list.AddNull();
    list.AddValue<std::string>("x");
    list.RemoveNode(1);
    list.SetValue(0, 2.5f);
    // Removing position 1 moved the string from 2 to 1, and position 0 changed from an int to a
    // float.
    EXPECT_EQ(list.GetValue<float>(0), 2.5f);
    EXPECT_EQ(list.GetValue<std::string>(1), "x");
    EXPECT_EQ(GetText<Engine::IndexOutOfRangeError>([&] { list.SetNode(5, nullptr); }), "Index 5 is out of range.");
    EXPECT_EQ(GetText<Engine::InvalidOperationError>([&] { list.GetList(0); }),
        "Invalid node type at 0. The requiested type is 'ListNode' but the node is 'ValueNode'.");
}

}

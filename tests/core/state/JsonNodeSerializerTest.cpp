/*
 * Pins down the text that JsonNodeSerializer writes, byte for byte, and what it accepts when
 * reading. WriteCompact and Rewrite give the short form to compare. Integers and floats must stay
 * distinct kinds of value through writing and reading. Deserialize is lenient about text after the
 * root, while DeserializeText is strict.
 */
#include "core/state/JsonNodeSerializer.h"

#include "core/state/nodes/ListNode.h"
#include "engine/Error.h"

#include <gtest/gtest.h>

#include <cstring>
#include <random>

namespace Morvane::Core {

static std::string WriteCompact(const Node& node)
{
    // Cuts off the byte order mark, three bytes in UTF-8, which Serialize puts in front.
    return JsonNodeSerializer(JsonNodeSerializer::Layout::Compact).Serialize(node).substr(3);
}

static std::string Rewrite(std::string_view text) { return WriteCompact(*JsonNodeSerializer().Deserialize(text)); }

TEST(JsonNodeSerializerTest, LaysFilesOutExactly)
{
    DictionaryNode root;
    root.SetDictionary("session").SetValue("amount", 3);
    root.SetDictionary("empty");
    auto& list = root.SetList("list");
    list.AddValue(-1);
    list.AddList();
    list.AddNull();
    EXPECT_EQ(JsonNodeSerializer().Serialize(root),
        "\xEF\xBB\xBF{\n"
        "  \"session\": {\n"
        "    \"amount\": 3\n"
        "  },\n"
        "  \"empty\": {},\n"
        "  \"list\": [\n"
        "    -1,\n"
        "    [],\n"
        "    null\n"
        "  ]\n"
        "}");
    EXPECT_EQ(WriteCompact(root), R"({"session":{"amount":3},"empty":{},"list":[-1,[],null]})");
}

TEST(JsonNodeSerializerTest, WritesFloatsInTheirOwnForm)
{
    // The ".0" keeps whole floats apart from integers. Size alone does not choose the exponent:
    // 1e7 gets one, the larger 12345678 does not. 123456789 has no exact float, so its neighbour
    // 123456792 is written. JSON has no numbers for NaN and infinity, hence the quotes.
    const std::pair<float, const char*> cases[] = { { 1, "1.0" }, { 0.1f, "0.1" }, { 1 / 3.f, "0.333333343" },
        { 0.0001f, "0.0001" }, { 0.00001f, "1E-05" }, { 1e7f, "1E+07" }, { 1e10f, "1E+10" }, { 12345678, "12345678.0" },
        { 123456789, "123456792.0" }, { -2.5f, "-2.5" }, { NAN, "\"NaN\"" }, { -INFINITY, "\"-Infinity\"" } };
    for (const auto& [value, text] : cases)
        EXPECT_EQ(WriteCompact(ValueNode<float>(value)), text);
}

TEST(JsonNodeSerializerTest, EveryFloatReadsBackToTheSameBits)
{
    // The fixed seed gives the same values in every run.
    std::mt19937 random(7);
    for (int i = 0; i < 20'000; ++i) {
        const uint32_t bits = random();
        float value = 0;
        std::memcpy(&value, &bits, sizeof(value));
        if (!std::isfinite(value))
            continue;
        const auto read = JsonNodeSerializer::DeserializeText(WriteCompact(ValueNode<float>(value)));
        // Comparing bytes also tells -0 from 0. The cast throws if the text came back as another
        // kind of node.
        ASSERT_EQ(std::memcmp(&dynamic_cast<ValueNode<float>&>(*read).Value, &value, sizeof(value)), 0) << value;
    }
}

TEST(JsonNodeSerializerTest, EscapesOnlyWhatMustBe)
{
    // Quotes, backslashes, control characters and the line separators U+0085, U+2028 and U+2029
    // are escaped; the slash, the apostrophe, 0x7F and é stay as they are.
    const std::string text = "\"\\/'\t\n\r\f\b\x01\x1F\x7F\xC3\xA9\xC2\x85\xE2\x80\xA8\xE2\x80\xA9";
    const std::string written = WriteCompact(ValueNode<std::string>(text));
    EXPECT_EQ(written, "\"\\\"\\\\/'\\t\\n\\r\\f\\b\\u0001\\u001f\x7F\xC3\xA9\\u0085\\u2028\\u2029\"");
    EXPECT_EQ(ReadValue<std::string>(*JsonNodeSerializer::DeserializeText(written)), text);
}

TEST(JsonNodeSerializerTest, ReadsWhatOthersAndOldFilesHold)
{
    // A repeated key keeps its first place but takes the last value.
    EXPECT_EQ(Rewrite("\xEF\xBB\xBF{\"a\":1,\"b\":0,\"a\":2}  rubbish}"), R"({"a":2,"b":0})");
    // 1e2 is read as a float, and a byte that is not UTF-8 becomes U+FFFD.
    EXPECT_EQ(Rewrite("[2, 2.0, 1e2, \"2026-12-19T13:06:58Z\", \"\xFF\"]"),
        "[2,2.0,100.0,\"2026-12-19T13:06:58Z\",\"\xEF\xBF\xBD\"]");
    EXPECT_THROW(JsonNodeSerializer::DeserializeText("{} rubbish"), Engine::FormatError);
    // Beyond 2147483647, the largest 32-bit integer; the next number would not fit 64 bits either.
    EXPECT_THROW(Rewrite(R"({"a":3000000000})"), Engine::OverflowError);
    EXPECT_THROW(Rewrite(R"({"a":99999999999999999999999})"), Engine::OverflowError);
    EXPECT_THROW(Rewrite("\xEF\xBB\xBF"), Engine::FormatError);
    // Nesting this deep must end in an error and not exhaust the stack.
    EXPECT_THROW(Rewrite(std::string(100'000, '[')), Engine::FormatError);
}

}

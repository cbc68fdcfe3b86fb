/*
 * Converts a tree of nodes to JSON text and back. JsonWriter walks the tree recursively and
 * appends to a single string, while NodeBuilder receives the reader's callbacks and hangs each new
 * node below the innermost open container. The two share a rule about numbers: a fraction or
 * exponent marks a float, anything else an integer, so the writer must never let a float look like
 * an integer.
 */
#include "core/state/JsonNodeSerializer.h"

#include "core/state/nodes/ListNode.h"
#include "engine/content/JsonReader.h"
#include "engine/content/TextDecoding.h"

#include <charconv>
#include <cmath>
#include <fmt/format.h>
#include <vector>

namespace Morvane::Core {

// Tries seven significant digits and takes nine only if those do not read back as the same float.
// 0.1 stays "0.1", but 16777216 would become 1.677722E+07, which reads as 16777220, so it is
// written as "16777216.0".
static void AppendFloat(std::string& text, float value)
{
    // JSON has no number for these values, so they are written as quoted text.
    if (std::isnan(value)) {
        text += "\"NaN\"";
        return;
    }
    if (std::isinf(value)) {
        text += value > 0 ? "\"Infinity\"" : "\"-Infinity\"";
        return;
    }
    std::string digits = fmt::format("{:.7G}", value);
    float readBack = 0;
    std::from_chars(digits.data(), digits.data() + digits.size(), readBack);
    if (readBack != value)
        digits = fmt::format("{:.9G}", value);
    text += digits;
    // Without this, 1 would be written as "1" and come back as an int32_t node.
    if (digits.find_first_of(".E") == digits.npos)
        text += ".0";
}

/// Most characters are written as they are, whatever follows them.
static bool IsPlain(char character)
{
    return uint8_t(character) >= 0x20 && uint8_t(character) < 0x80 && character != '"' && character != '\\';
}

// Works byte by byte on UTF-8. Bytes of longer sequences pass unchanged, except for the three line
// separators U+0085, U+2028 and U+2029, which are escaped whole; the extra steps of i skip their
// remaining bytes, on top of the loop's own step.
static void AppendText(std::string& text, std::string_view value)
{
    text += '"';
    for (size_t i = 0; i < value.size(); ++i) {
        const char character = value[i];
        const std::string_view rest = value.substr(i);
        if (IsPlain(character))
            text += character;
        else if (character == '"' || character == '\\')
            (text += '\\') += character;
        else if (const size_t named = std::string_view("\t\n\r\f\b").find(character); named != std::string_view::npos)
            (text += '\\') += "tnrfb"[named];
        else if (uint8_t(character) < 0x20)
            fmt::format_to(std::back_inserter(text), "\\u{:04x}", int(character));
        else if (rest.starts_with("\xC2\x85"))
            text += "\\u0085", i += 1;
        else if (rest.starts_with("\xE2\x80\xA8") || rest.starts_with("\xE2\x80\xA9"))
            text += rest[2] == '\xA8' ? "\\u2028" : "\\u2029", i += 2;
        else
            text += character;
    }
    text += '"';
}

/// Writes a tree, each value behind the other.
class JsonWriter {
public:
    JsonWriter(std::string& text, JsonNodeSerializer::Layout layout)
        : _text(text)
        , _isIndented(layout == JsonNodeSerializer::Layout::Indented)
    {
    }

    void Write(const Node& node)
    {
        if (const auto* dictionary = dynamic_cast<const DictionaryNode*>(&node)) {
            WriteContainer('{', '}', *dictionary, [this](const auto& member) {
                AppendText(_text, member.first);
                _text += _isIndented ? ": " : ":";
                Write(*member.second);
            });
        } else if (const auto* list = dynamic_cast<const ListNode*>(&node)) {
            WriteContainer('[', ']', *list, [this](const auto& element) { Write(*element); });
        } else {
            WriteValue(node);
        }
    }

private:
    // The comma goes before each item but the first, so none trails. An empty container stays "{}"
    // or "[]" even when indented; otherwise the closing bracket goes on a line of its own, at the
    // depth of the opening one.
    template <class Container, class WriteItem>
    void WriteContainer(char begin, char end, const Container& items, const WriteItem& writeItem)
    {
        _text += begin;
        ++_depth;
        bool isFirst = true;
        for (const auto& item : items) {
            if (!isFirst)
                _text += ',';
            isFirst = false;
            BreakLine();
            writeItem(item);
        }
        --_depth;
        if (!isFirst)
            BreakLine();
        _text += end;
    }

    void WriteValue(const Node& node)
    {
        // The node's exact type decides the form; a type not listed here throws instead of leaving
        // a gap in the text.
        if (const auto* number = dynamic_cast<const ValueNode<int32_t>*>(&node))
            fmt::format_to(std::back_inserter(_text), "{}", number->Value);
        else if (const auto* text = dynamic_cast<const ValueNode<std::string>*>(&node))
            AppendText(_text, text->Value);
        else if (const auto* flag = dynamic_cast<const ValueNode<bool>*>(&node))
            _text += flag->Value ? "true" : "false";
        else if (const auto* fraction = dynamic_cast<const ValueNode<float>*>(&node))
            AppendFloat(_text, fraction->Value);
        else if (const auto* big = dynamic_cast<const ValueNode<int64_t>*>(&node))
            fmt::format_to(std::back_inserter(_text), "{}", big->Value);
        else if (dynamic_cast<const NullNode*>(&node))
            _text += "null";
        else
            throw Engine::InvalidOperationError("Invalid node type.");
    }

    void BreakLine()
    {
        if (_isIndented)
            (_text += '\n').append(_depth * 2, ' ');
    }

    std::string& _text;
    const bool _isIndented;
    size_t _depth = 0;
};

/// Builds a tree from what stands in a JSON text.
class NodeBuilder final : public Engine::JsonReader {
public:
    // Owns the whole tree through its root, and is null until the first value arrives.
    std::unique_ptr<Node> Result;

private:
    void OnNull() override { Add(std::make_unique<NullNode>()); }
    void OnBool(bool value) override { Add(std::make_unique<ValueNode<bool>>(value)); }
    void OnText(std::string text) override { Add(std::make_unique<ValueNode<std::string>>(std::move(text))); }
    void OnNumber(std::string_view text) override
    {
        if (text.find_first_of(".eE") != text.npos)
            Add(std::make_unique<ValueNode<float>>(ReadFloat(text)));
        else
            Add(std::make_unique<ValueNode<int32_t>>(ReadInt(text)));
    }

    // A container is attached when it begins, not when it ends: by then, the names of its own
    // members would have replaced the one it belongs under.
    void OnListBegun() override { _open.push_back(&Add(std::make_unique<ListNode>())); }
    void OnListEnded() override { _open.pop_back(); }
    void OnObjectBegun() override { _open.push_back(&Add(std::make_unique<DictionaryNode>())); }
    void OnName(std::string name) override { _name = std::move(name); }
    void OnObjectEnded() override { _open.pop_back(); }

    // Puts the node where the reader stands: as the root if nothing is open, at the end of an open
    // list, or under the last name read in an open dictionary.
    Node& Add(std::unique_ptr<Node> node)
    {
        if (_open.empty())
            return *(Result = std::move(node));
        if (auto* list = dynamic_cast<ListNode*>(_open.back()))
            return list->AddNode(std::move(node));
        // Only lists and dictionaries are pushed to _open, so what is not a list must be a
        // dictionary.
        return static_cast<DictionaryNode*>(_open.back())->SetNode(_name, std::move(node));
    }

    static int32_t ReadInt(std::string_view text)
    {
        int32_t value = 0;
        // A number such as 2147483648 lies one above the int32_t range and throws.
        if (std::from_chars(text.data(), text.data() + text.size(), value).ec != std::errc())
            throw Engine::OverflowError("Value was either too large or too small for an Int32.");
        return value;
    }

    static float ReadFloat(std::string_view text)
    {
        double value = 0;
        std::from_chars(text.data(), text.data() + text.size(), value);
        return float(value);
    }

    // Pointers into the tree, innermost container last; the tree owns the nodes.
    std::vector<Node*> _open;
    std::string _name;
};

std::string JsonNodeSerializer::Serialize(const Node& node) const
{
    // The UTF-8 byte-order mark, which has to come before the first bracket.
    std::string text = "\xEF\xBB\xBF";
    JsonWriter(text, _layout).Write(node);
    return text;
}

std::unique_ptr<Node> JsonNodeSerializer::Deserialize(std::string_view bytes) const
{
    NodeBuilder builder;
    builder.Read(Engine::DecodeText(bytes), Engine::JsonReader::Rest::Ignored);
    // The move is needed, since a member of a local object is not moved implicitly on return.
    return std::move(builder.Result);
}

// Unlike Deserialize, hands the text to the reader without decoding it and without asking for
// leftovers to be ignored.
std::unique_ptr<Node> JsonNodeSerializer::DeserializeText(std::string_view text)
{
    NodeBuilder builder;
    builder.Read(text);
    return std::move(builder.Result);
}

}

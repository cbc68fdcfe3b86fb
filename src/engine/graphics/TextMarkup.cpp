/*
 * Takes a text apart into characters that carry the size, colour, link or picture the tags give
 * them. Parse lets a MarkupReader walk the text with a stack of open tags, where the top holds the
 * whole state for the next character, so closing a tag is just a pop. What can't be read as a tag
 * stays in the text. Plain skips the tags' meaning, and Escape doubles each "<" so that Parse
 * gives back the text as it was.
 */
#include "engine/graphics/TextMarkup.h"

#include "engine/content/TextDecoding.h"

#include <charconv>

namespace Morvane::Engine {

namespace {

    std::optional<Color> ReadColor(std::string_view text)
    {
        uint32_t value = 0;
        if (text.size() != 7 || text[0] != '#')
            return {};
        // The end is compared as well, because reading stops without an error at the first
        // character that is no hex digit, as in "#12G456".
        const auto [end, error] = std::from_chars(text.data() + 1, text.data() + 7, value, 16);
        if (error != std::errc() || end != text.data() + 7)
            return {};
        const auto part = [value](int shift) { return float(value >> shift & 255) / 255; };
        return Color { part(16), part(8), part(0) };
    }

    /// Follows the tags of one text.
    class MarkupReader {
    public:
        explicit MarkupReader(MarkedText& result)
            : _result(result)
        {
        }

        void Read(std::string_view text)
        {
            while (!text.empty()) {
                // Drops the first of the two and takes the second as a character, so "<<size=60>"
                // shows "<size=60>".
                if (text.starts_with("<<"))
                    text.remove_prefix(1);
                else if (text[0] == '<') {
                    // If this fails, just the "<" is taken as a character, and a tag further on is
                    // still found.
                    const size_t end = text.find('>');
                    if (end != std::string_view::npos && ReadTag(text.substr(1, end - 1))) {
                        text.remove_prefix(end + 1);
                        continue;
                    }
                }
                Add(TakeCharacter(text));
            }
        }

    private:
        void Add(char32_t code, int picture = -1)
        {
            MarkedCharacter character = _open.empty() ? MarkedCharacter() : _open.back().Inside;
            character.Code = code;
            character.Picture = picture;
            _result.Characters.push_back(character);
        }

        // The tag comes without its brackets. A closing one has to name the innermost open tag, or
        // it stays as text.
        bool ReadTag(std::string_view tag)
        {
            if (tag.starts_with('/')) {
                if (_open.empty() || _open.back().Name != tag.substr(1))
                    return false;
                _open.pop_back();
                return true;
            }
            const size_t equals = tag.find('=');
            if (equals == std::string_view::npos)
                return false;
            return Open(tag.substr(0, equals), tag.substr(equals + 1));
        }

        bool Open(std::string_view name, std::string_view value)
        {
            // Starting from the enclosing state lets nested tags add up. It is a copy, so a value
            // that fails leaves nothing behind.
            MarkedCharacter inside = _open.empty() ? MarkedCharacter() : _open.back().Inside;
            if (name == "picture") {
                _result.Pictures.emplace_back(value);
                // A picture has no closing tag and isn't pushed; one character stands for it, so
                // that it has an index like a letter.
                Add(U'\uFFFC', int(_result.Pictures.size()) - 1);
                return true;
            }
            if (name == "color") {
                if (!(inside.Color = ReadColor(value)))
                    return false;
            } else if (name == "size") {
                int size = 0;
                const auto [end, error] = std::from_chars(value.data(), value.data() + value.size(), size);
                // The whole value has to be a number from 1 to 1000; "60px" is refused.
                if (error != std::errc() || end != value.data() + value.size() || size < 1 || size > 1000)
                    return false;
                inside.Size = float(size);
            } else if (name == "link") {
                _result.Links.emplace_back(value);
                inside.Link = int(_result.Links.size()) - 1;
            } else
                return false;
            _open.push_back({ std::string(name), inside });
            return true;
        }

        struct OpenTag {
            std::string Name;
            MarkedCharacter Inside;
        };

        MarkedText& _result;
        std::vector<OpenTag> _open;
    };

}

MarkedText MarkedText::Parse(std::string_view text)
{
    MarkedText result;
    MarkupReader(result).Read(text);
    return result;
}

MarkedText MarkedText::Plain(std::string_view text)
{
    MarkedText result;
    while (!text.empty())
        result.Characters.emplace_back().Code = TakeCharacter(text);
    return result;
}

std::string MarkedText::Escape(std::string_view text)
{
    std::string result;
    for (const char byte : text)
        result.append(byte == '<' ? 2 : 1, byte);
    return result;
}

}

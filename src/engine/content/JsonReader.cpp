/*
 * Runs the library's event parser over a text and hands each event to the reactions of a
 * JsonReader. The events carry no place, so JsonEvents keeps a cursor of its own in the same text
 * and moves it on by one token before each reaction. Cursor and parser agree only as long as every
 * event that is passed on stands for one token. A reaction may end the reading with Stop or by
 * throwing.
 */
#include "engine/content/JsonReader.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace Morvane::Engine {

/// Passes the library's events on, each with its place and its own text, which the library does not tell.
class JsonEvents {
public:
    using Json = nlohmann::json;

    JsonEvents(JsonReader& reader, std::string_view text)
        : _reader(reader)
        , _text(text)
    {
    }

    bool null()
    {
        return Tell([this] { _reader.OnNull(); });
    }
    bool boolean(bool value)
    {
        return Tell([&] { _reader.OnBool(value); });
    }
    bool number_integer(Json::number_integer_t) { return TellNumber(); }
    bool number_unsigned(Json::number_unsigned_t) { return TellNumber(); }
    bool number_float(Json::number_float_t, const std::string&) { return TellNumber(); }
    bool string(std::string& value)
    {
        return Tell([&] { _reader.OnText(std::move(value)); });
    }
    // JSON text has no binary values; the library has this event for its binary formats.
    bool binary(Json::binary_t&) { return false; }

    bool start_object(size_t) { return TellBegun(&JsonReader::OnObjectBegun); }
    bool key(std::string& name)
    {
        return Tell([&] { _reader.OnName(std::move(name)); });
    }
    bool end_object() { return TellEnded(&JsonReader::OnObjectEnded); }
    bool start_array(size_t) { return TellBegun(&JsonReader::OnListBegun); }
    bool end_array() { return TellEnded(&JsonReader::OnListEnded); }

    bool parse_error(size_t position, const std::string&, const Json::exception& error)
    {
        // The library's text begins with its own name and the place: "[…] parse error at line 1, column 2: …".
        const std::string_view text = error.what();
        const size_t place = text.find("column ");
        const size_t start = place == text.npos ? text.find("] ") : text.find(": ", place);
        const auto before = _text.substr(0, position ? position - 1 : 0);
        const auto line = std::count(before.begin(), before.end(), '\n') + 1;
        throw JsonError(std::string(text.substr(start == text.npos ? 0 : start + 2)), int(line),
            int(before.size() - (before.rfind('\n') + 1) + 1));
    }

private:
    template <class Call>
    bool Tell(const Call& call)
    {
        FindNextToken();
        call();
        // False makes the library end the parse without an error, so nothing after a Stop is
        // looked at.
        return !_reader._isStopped;
    }

    bool TellNumber()
    {
        // The library's number is ignored, since "1.50" or a very long integer would lose its
        // written form in it.
        return Tell([this] { _reader.OnNumber(_text.substr(_token, _next - _token)); });
    }

    bool TellBegun(void (JsonReader::*call)())
    {
        return Tell([&] {
            // The 128th level still passes, the 129th throws before its reaction is called. The
            // place is that of the bracket, since Tell has already moved there.
            if (++_depth > JsonReader::DepthLimit)
                throw JsonError("the text is nested too deep", _reader._line, _reader._column);
            (_reader.*call)();
        });
    }

    bool TellEnded(void (JsonReader::*call)())
    {
        --_depth;
        return Tell([&] { (_reader.*call)(); });
    }

    /// Everything up to the end of the event's token has been found to be well formed.
    void FindNextToken()
    {
        constexpr std::string_view Between = " \t\r\n,:";
        // No check for the end is needed, because an event means that a token is still ahead. In
        // {"a": 1} the name ends at offset 4, the colon and space are skipped, and the number is
        // found at offset 6, column 7.
        for (_token = _next; Between.find(_text[_token]) != Between.npos; ++_token)
            if (_text[_token] == '\n') {
                ++_reader._line;
                _lineStart = _token + 1;
            }
        _reader._column = int(_token - _lineStart + 1);
        _next = FindTokenEnd();
    }

    size_t FindTokenEnd() const
    {
        constexpr std::string_view Brackets = "{}[]";
        if (Brackets.find(_text[_token]) != Brackets.npos)
            return _token + 1;
        // These are the characters of numbers and of true, false and null. A bare value may end
        // with the text, where the search finds nothing and the size is taken.
        if (_text[_token] != '"')
            return std::min(_text.find_first_not_of("+-.0123456789Eaeflnrstu", _token), _text.size());
        size_t end = _token + 1;
        // A backslash takes the next character with it, so an escaped quote doesn't end the text.
        while (_text[end] != '"')
            end += _text[end] == '\\' ? 2 : 1;
        return end + 1;
    }

    JsonReader& _reader;
    std::string_view _text;
    size_t _token = 0;
    size_t _next = 0;
    size_t _lineStart = 0;
    int _depth = 0;
};

void JsonReader::Read(std::string_view text, Rest rest)
{
    // The mark goes before the parser and the cursor see the text, so that both count from the
    // same byte and the first column is 1.
    if (text.starts_with("\xEF\xBB\xBF"))
        text.remove_prefix(3);
    _line = 1;
    _column = 1;
    _isStopped = false;
    JsonEvents events(*this, text);
    JsonEvents::Json::sax_parse(text, &events, nlohmann::detail::input_format_t::json, rest == Rest::Refused);
}

}

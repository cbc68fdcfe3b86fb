/*
 * Feeds texts to a JSON reader and checks which values it tells, in which order and at which
 * place. JsonNotes overrides the reader's callbacks and writes one line for each, so a whole run
 * can be compared as one text. Wrong input ends in a JsonError, whose line and column are checked
 * instead.
 */
#include "engine/content/JsonReader.h"

#include <gmock/gmock.h>

namespace Morvane::Engine {

namespace {

    /// Writes down what it hears, with the places.
    class JsonNotes final : public JsonReader {
    public:
        std::string Notes;

    private:
        void Note(const std::string& text)
        {
            Notes += std::to_string(GetLine()) + ":" + std::to_string(GetColumn()) + " " + text + "\n";
        }

        void OnNull() override { Note("null"); }
        void OnBool(bool value) override { Note(value ? "true" : "false"); }
        void OnNumber(std::string_view text) override { Note("number " + std::string(text)); }
        void OnText(std::string text) override { Note("text " + text); }
        void OnListBegun() override { Note("["); }
        void OnListEnded() override { Note("]"); }
        void OnObjectBegun() override { Note("{"); }
        void OnName(std::string name) override { Note("name " + name); }
        void OnObjectEnded() override { Note("}"); }
    };

    // A JsonError passes on to the caller, and the notes made up to then are lost with it.
    std::string NoteJson(std::string_view text, JsonReader::Rest rest = JsonReader::Rest::Refused)
    {
        JsonNotes notes;
        notes.Read(text, rest);
        return notes.Notes;
    }

}

TEST(JsonReaderTest, TellsEachValueWithItsPlaceAndItsOwnDigits)
{
    // The byte order mark takes no column, so the brace is at 1:1. A place is that of the first
    // character, as with -2 in column 18. A name that comes twice is told twice, and the escape
    // arrives as two bytes of UTF-8.
    EXPECT_EQ(NoteJson("\xEF\xBB\xBF{\n  \"a\\\"b\": [1.50, -2 , 1E+07,\n true],\n  \"a\\\"b\":\"\\u00e9\"\n}"),
        "1:1 {\n"
        "2:3 name a\"b\n"
        "2:11 [\n"
        "2:12 number 1.50\n"
        "2:18 number -2\n"
        "2:23 number 1E+07\n"
        "3:2 true\n"
        "3:6 ]\n"
        "4:3 name a\"b\n"
        "4:10 text \xC3\xA9\n"
        "5:1 }\n");
    // Thirty digits would not survive a 64-bit integer or a double, so they must come through as
    // text.
    EXPECT_EQ(NoteJson("123456789012345678901234567890"), "1:1 number 123456789012345678901234567890\n");
}

TEST(JsonReaderTest, SaysWhereATextIsWrong)
{
    const std::string deep(JsonReader::DepthLimit + 1, '[');
    // The place is that of the first character that doesn't fit: the closing bracket in column 4
    // where a value is due, the x in column 5 after the value is complete. The deep text has one
    // bracket too many, its last.
    const struct {
        std::string Text;
        int Line, Column;
    } cases[] = {
        { "", 1, 1 },
        { "{\n  \"a\": 1,\n  b: 2 }", 3, 3 },
        { "[1,]", 1, 4 },
        { "[1] x", 1, 5 },
        { "\"\xFF\"", 1, 2 },
        { deep, 1, JsonReader::DepthLimit + 1 },
    };
    for (const auto& wrong : cases) {
        try {
            NoteJson(wrong.Text);
            ADD_FAILURE() << wrong.Text;
        } catch (const JsonError& error) {
            EXPECT_EQ(error.Line, wrong.Line) << error.what();
            EXPECT_EQ(error.Column, wrong.Column) << error.what();
        }
    }
}

TEST(JsonReaderTest, CanStopAfterTheFirstValue)
{
    EXPECT_EQ(NoteJson("{} rubbish", JsonReader::Rest::Ignored), "1:1 {\n1:2 }\n");
}

}

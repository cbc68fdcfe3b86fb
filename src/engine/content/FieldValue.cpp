/*
 * Fills the described fields of an instance from content values. ReadFields goes through the
 * members of an object and lets the matching field read its value, which can lead to the
 * FieldValue specialisations here and, for a nested record, back to ReadFields. Wrong values are
 * thrown as errors and caught at the member they belong to, so that one mistake doesn't keep the
 * other fields from being read.
 */
#include "engine/content/FieldValue.h"

#include "engine/Type.h"
#include "engine/content/AssetStore.h"
#include "engine/content/ContentIndex.h"
#include "engine/content/GatheredList.h"

#include <array>
#include <charconv>

namespace Morvane::Engine {

namespace {

    template <size_t Most>
    std::array<float, Most> ReadNumbers(const ContentValue& value, size_t least)
    {
        const auto& items = value.AsList();
        if (items.size() < least || items.size() > Most)
            throw ContentError(value, std::to_string(Most) + " numbers are needed");
        // Numbers that the list doesn't give stay 0, so a caller that allows fewer has to look at
        // the list's size.
        std::array<float, Most> numbers {};
        for (size_t i = 0; i < items.size(); ++i)
            numbers[i] = items[i].AsFloat();
        return numbers;
    }

    Color ParseColor(const ContentValue& value)
    {
        const std::string& text = value.AsText();
        uint32_t bits = 0;
        const char* end = text.data() + text.size();
        // The digits must reach the end of the text, which refuses "#12345g".
        const bool isWellFormed = (text.size() == 7 || text.size() == 9) && text[0] == '#' &&
            std::from_chars(text.data() + 1, end, bits, 16).ptr == end;
        if (!isWellFormed)
            throw ContentError(value, "a colour is written as #RRGGBB or #RRGGBBAA");
        // Without alpha the colour is opaque: "#ff8000" becomes ff8000ff, which gives red 1, green
        // 128/255, blue 0 and alpha 1.
        if (text.size() == 7)
            bits = bits << 8 | 0xff;
        const auto part = [bits](int shift) { return float(bits >> shift & 0xff) / 255; };
        return { part(24), part(16), part(8), part(0) };
    }

}

void FieldValue<std::string>::Read(std::string& into, const ContentValue& value, ContentReader&)
{
    // Find gives none for a plain text, so the kind needs no check here.
    const auto* file = value.Find("file");
    into = file ? AssetStore::Current().ReadText(file->AsText()) : value.AsText();
}

void FieldValue<Vector2>::Read(Vector2& into, const ContentValue& value, ContentReader&)
{
    const auto numbers = ReadNumbers<2>(value, 2);
    into = { numbers[0], numbers[1] };
}

void FieldValue<Vector2Int>::Read(Vector2Int& into, const ContentValue& value, ContentReader&)
{
    const auto& items = value.AsList();
    if (items.size() != 2)
        throw ContentError(value, "2 whole numbers are needed");
    into = { int(items[0].AsInteger()), int(items[1].AsInteger()) };
}

void FieldValue<Vector3>::Read(Vector3& into, const ContentValue& value, ContentReader&)
{
    const auto numbers = ReadNumbers<3>(value, 2);
    // Two numbers leave Z as it was.
    into = { numbers[0], numbers[1], value.AsList().size() == 3 ? numbers[2] : into.Z };
}

void FieldValue<Vector4>::Read(Vector4& into, const ContentValue& value, ContentReader&)
{
    const auto numbers = ReadNumbers<4>(value, 4);
    into = { numbers[0], numbers[1], numbers[2], numbers[3] };
}

void FieldValue<Quaternion>::Read(Quaternion& into, const ContentValue& value, ContentReader&)
{
    if (value.GetKind() != ContentValue::Kind::List) {
        into = Quaternion::AroundView(value.AsFloat());
        return;
    }
    const auto numbers = ReadNumbers<3>(value, 3);
    into = Quaternion::FromEuler({ numbers[0], numbers[1], numbers[2] });
}

void FieldValue<Color>::Read(Color& into, const ContentValue& value, ContentReader&)
{
    if (value.GetKind() == ContentValue::Kind::Text) {
        into = ParseColor(value);
        return;
    }
    const auto numbers = ReadNumbers<4>(value, 3);
    into = { numbers[0], numbers[1], numbers[2], value.AsList().size() == 4 ? numbers[3] : 1 };
}

int64_t Detail::ReadEnum(const ContentValue& value, const std::vector<std::pair<std::string_view, int64_t>>& names)
{
    // Taken as it is, also when no name has this number.
    if (value.GetKind() == ContentValue::Kind::Integer)
        return value.AsInteger();
    if (value.GetKind() == ContentValue::Kind::List) {
        // Flags are joined bit by bit: names for 1 and 4 give 5, and an empty list gives 0.
        int64_t flags = 0;
        for (const auto& item : value.AsList())
            flags |= ReadEnum(item, names);
        return flags;
    }
    std::vector<std::string> known;
    for (const auto& [name, number] : names) {
        if (name == value.AsText())
            return number;
        known.emplace_back(name);
    }
    throw ContentError(value, "unknown value " + ContentReader::Suggest(value.AsText(), known));
}

// The instance must be of the given type. Fields that the content doesn't mention keep their
// values. A value that is no object throws to the caller, since AsObject is called outside the
// try.
void ReadFields(void* instance, const Type& type, const ContentValue& value, ContentReader& reader)
{
    for (const auto& [name, member] : value.AsObject()) {
        const Field* field = type.FindField(name);
        // These names are passed over unless the type has a field of that name, which is then read
        // like the others.
        if (!field && (ContentIndex::IsHead(name) || name == "base" || name == "enabled"))
            continue;
        try {
            if (!field) {
                std::vector<std::string> known;
                for (const auto& each : type.Fields)
                    known.push_back(each->Name);
                throw ContentError(member, type.Name + " has no field " + ContentReader::Suggest(name, known));
            }
            if (GatheredList::IsOne(member))
                field->Read(instance, GatheredList::Gather(member), reader);
            else
                field->Read(instance, member, reader);
        } catch (const ContentError& error) {
            // Must be caught before Error, its base class: this error already has its own line,
            // which may be deeper inside the member.
            reader.Report(error);
        } catch (const Error& error) {
            // Other errors carry no line of the content, so they get the member's.
            reader.Report(ContentError(member, error.what()));
        }
    }
}

}

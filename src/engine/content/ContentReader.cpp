/*
 * Turns names in content into registered classes, and a mistyped name into an error text with the
 * nearest known one.
 */
#include "engine/content/ContentReader.h"

#include "engine/Type.h"

#include <algorithm>
#include <numeric>

namespace Morvane::Engine {

namespace {

    // Counts the letters to change, add or remove, without regard to case. One row of the table is
    // enough: diagonal keeps the old value that was just overwritten, and row[j] already belongs
    // to the new row.
    size_t GetEditDistance(std::string_view a, std::string_view b)
    {
        std::vector<size_t> row(b.size() + 1);
        std::iota(row.begin(), row.end(), size_t(0));
        for (size_t i = 0; i < a.size(); ++i) {
            size_t diagonal = row[0]++;
            for (size_t j = 0; j < b.size(); ++j) {
                const size_t changed = diagonal + (std::tolower(a[i]) != std::tolower(b[j]));
                diagonal = row[j + 1];
                row[j + 1] = std::min({ changed, row[j] + 1, diagonal + 1 });
            }
        }
        return row.back();
    }

}

const Type& ContentReader::FindType(const ContentValue& name)
{
    const Type* type = Type::Find(name.AsText());
    if (!type)
        throw ContentError(name, "unknown class " + Suggest(name.AsText(), Type::GetRegisteredNames()));
    return *type;
}

std::string ContentReader::Suggest(std::string_view wrong, const std::vector<std::string>& known)
{
    const std::string quoted = "\"" + std::string(wrong) + "\"";
    const auto nearest =
        std::ranges::min_element(known, {}, [&](const auto& name) { return GetEditDistance(wrong, name); });
    // "_leav" has 5 letters and may differ by 3; from 8 letters on, half the length is allowed.
    // Without known names nothing is suggested.
    if (nearest == known.end() || GetEditDistance(wrong, *nearest) > std::max<size_t>(3, wrong.size() / 2))
        return quoted;
    return quoted + ", did you mean \"" + *nearest + "\"?";
}

}

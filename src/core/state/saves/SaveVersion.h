#pragma once

#include <array>
#include <compare>
#include <string>
#include <string_view>

namespace Morvane::Core {

/// The version of a release: major, minor, and if given build and revision. A part that is not given comes before 0.
class SaveVersion {
public:
    SaveVersion(int major, int minor, int build = -1)
        : _parts { major, minor, build, -1 }
    {
    }
    /// Throws a FormatError unless the text has two to four numbers with points between.
    explicit SaveVersion(std::string_view text);

    std::string ToText() const;

    auto operator<=>(const SaveVersion&) const = default;
    /// Below 0, 0 or above 0 without looking at the revision: it does not change the saves.
    int CompareWithoutRevision(const SaveVersion& other) const;

private:
    std::array<int, 4> _parts { -1, -1, -1, -1 };
};

}

/*
 * Reads rows of a name pattern with settings and applies all rows that match a name to one set of
 * defaults, in file order. Find also marks the rows it has used, so CheckAllUsed belongs after the
 * last Find.
 */
#include "PictureTable.h"

#include <fnmatch.h>

namespace Morvane::Tools {

PictureTable::PictureTable(const std::filesystem::path& path)
{
    for (const Block& block : ReadBlocks(path)) {
        Line line = block.Head;
        std::string pattern = line.Take();
        _rows.push_back({ line, std::move(pattern) });
    }
}

PictureSettings PictureTable::Find(const std::string& name)
{
    PictureSettings settings;
    for (Row& row : _rows)
        if (fnmatch(row.Pattern.c_str(), name.c_str(), 0) == 0) {
            row.IsUsed = true;
            // A copy, since taking words uses up a line and the row may match further names.
            Line line = row.Place;
            if (line.TakeIf("page"))
                settings.Page = line.Take();
            line.TakeValues(
                { { "sharp", &settings.Sharp }, { "width", &settings.Width }, { "corners", &settings.Corners },
                    { "ends", &settings.Ends }, { "pivot-x", &settings.PivotX }, { "pivot-y", &settings.PivotY } });
        }
    return settings;
}

void PictureTable::CheckAllUsed() const
{
    for (const Row& row : _rows)
        if (!row.IsUsed)
            row.Place.Fail("no picture is called " + row.Pattern);
}

}

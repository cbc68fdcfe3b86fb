/*
 * Decides which pack a path belongs to, by rows in the text files of the "packs" folder, each file
 * being one pack named after it. Within a pack the last fitting row counts; among packs, the first
 * by name that takes the path. CheckAllUsed finds rows that fit nothing.
 */
#include "engine/content/PackTable.h"

#include "engine/Error.h"

#include <algorithm>
#include <fstream>
#include <sstream>

namespace Morvane::Engine {

PackTable::PackTable(const std::filesystem::path& content)
{
    std::error_code error;
    for (const auto& list : std::filesystem::directory_iterator(content / "packs", error)) {
        if (list.path().extension() != ".txt")
            continue;
        Pack& pack = _packs.emplace_back(list.path().stem());
        std::ifstream file(list.path());
        int number = 0;
        for (std::string text; std::getline(file, text);) {
            std::istringstream words(text.substr(0, text.find("//")));
            Row row;
            // Counted for empty lines too, so that the place matches the file.
            row.Place = list.path().string() + ":" + std::to_string(++number);
            // For "but rooms/cellar*" the row is not packed, not whole, and starts with
            // "rooms/cellar".
            if (words >> row.Start && row.Start == "but") {
                row.IsPacked = false;
                words >> row.Start;
            }
            if (row.Start.empty())
                continue;
            // A lone "*" leaves an empty start, which fits every path.
            row.IsWhole = row.Start.back() != '*';
            if (!row.IsWhole)
                row.Start.pop_back();
            pack.Rows.push_back(std::move(row));
        }
    }
    std::ranges::sort(_packs, {}, &Pack::Name);
}

bool PackTable::Row::Fits(std::string_view path) const
{
    // A whole "rooms/hall" fits "rooms/hall" and "rooms/hall.json", but not "rooms/hallway.json".
    // The sizes are compared first, so the index stays inside the path.
    return path.starts_with(Start) && (!IsWhole || path.size() == Start.size() || path[Start.size()] == '.');
}

std::string PackTable::FindPack(std::string_view path) const
{
    for (const auto& pack : _packs) {
        const auto last =
            std::find_if(pack.Rows.rbegin(), pack.Rows.rend(), [path](const Row& row) { return row.Fits(path); });
        // A "but" row speaks for its own pack only; the next ones are still asked.
        if (last != pack.Rows.rend() && last->IsPacked)
            return pack.Name;
    }
    return "";
}

std::vector<std::string> PackTable::GetPacks() const
{
    std::vector<std::string> names;
    for (const auto& pack : _packs)
        names.push_back(pack.Name);
    return names;
}

void PackTable::CheckAllUsed(const std::vector<std::string>& paths) const
{
    // Rows with "but" must fit something as well.
    for (const auto& pack : _packs)
        for (const auto& row : pack.Rows)
            if (std::ranges::none_of(paths, [&](const auto& path) { return row.Fits(path); }))
                throw InvalidDataError(row.Place + ": nothing is called " + row.Start + (row.IsWhole ? "" : "*"));
}

}

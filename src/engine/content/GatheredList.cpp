/*
 * Writes a value with "all" out as a plain list: the current asset store gives the paths of the
 * named type, each is loaded, and those that load become single items or, with "with", lists of
 * two. The items are made from the value they replace.
 */
#include "engine/content/GatheredList.h"

#include "engine/content/AssetStore.h"
#include "engine/content/ContentReader.h"

namespace Morvane::Engine {

/// None when the asset of that path has no such file beside it.
static std::optional<std::string> FindPartner(const std::string& path, const std::string& name)
{
    if (!name.starts_with("./"))
        return name;
    // The dot goes and the slash stays: "rooms/cellar/plan" with "./room" looks for
    // "rooms/cellar/room".
    return AssetStore::Current().FindPath(path.substr(0, path.rfind('/')) + name.substr(1));
}

bool GatheredList::IsOne(const ContentValue& value) { return value.Find("all"); }

ContentValue GatheredList::Gather(const ContentValue& value)
{
    auto& store = AssetStore::Current();
    const auto* with = value.Find("with");
    std::vector<ContentValue> items;
    for (const auto& path : store.GetPathsOf(ContentReader::FindType(value.Get("all")))) {
        if (!store.Load(path))
            continue;
        const auto item = value.ReplacedBy(path);
        if (!with)
            items.push_back(item);
        else if (const auto partner = FindPartner(path, with->AsText()))
            items.push_back(value.ReplacedBy(std::vector { item, value.ReplacedBy(*partner) }));
    }
    return value.ReplacedBy(std::move(items));
}

}

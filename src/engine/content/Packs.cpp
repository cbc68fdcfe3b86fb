/*
 * Keeps the list of packs in use and fills the player's store of them. Install tidies and updates
 * the store, and Use or UseInstalled then puts folders on the static list that Has and IsNew
 * consult. A folder gets onto that list only after LoadPictures has passed its pictures to the
 * current Atlas.
 */
#include "engine/content/Packs.h"

#include "engine/Log.h"
#include "engine/content/BuiltContent.h"
#include "engine/graphics/Atlas.h"
#include "engine/platform/DataFolder.h"

#include <algorithm>
#include <utility>

namespace Morvane::Engine {

/// Gives false when its pictures can't be read.
static bool LoadPictures(const std::filesystem::path& pack)
{
    const auto pictures = pack / "pictures";
    try {
        // A pack without a pictures folder is fine and counts as read.
        if (std::filesystem::exists(pictures))
            Atlas::Current().Load(pictures);
        return true;
    } catch (const std::exception& error) {
        Log::Error(pictures.string() + ": " + error.what());
        return false;
    }
}

void Packs::Use(std::vector<std::filesystem::path> folders)
{
    // The test also does the loading, so each folder's pictures go to the atlas here, in the order
    // given.
    std::erase_if(folders, [](const auto& folder) { return !LoadPictures(folder); });
    _folders = std::move(folders);
}

std::vector<std::string> Packs::Install()
{
    // Damaged packs are removed from both stores before anything is taken over, so that a damaged
    // newer version isn't moved in.
    const auto next = GetStoreOfNext();
    next.RemoveDamaged();
    const auto store = GetStore();
    const auto damaged = store.RemoveDamaged();
    for (const auto& pack : next.FindPacks())
        store.Take(pack);

    std::vector<std::string> problems;
    for (const auto& name : damaged)
        problems.push_back(name + ": it was damaged, and has been removed");
    if (const auto address = GetAddress(); !address.IsServer())
        for (auto& problem : store.InstallAll(address.GetText()))
            problems.push_back(std::move(problem));
    // Asked last: a damaged pack that has come back from the next store or the address isn't lost.
    _isAnyLost = std::ranges::any_of(
        damaged, [&](const auto& name) { return !std::filesystem::exists(store.GetFolder() / name); });
    return problems;
}

void Packs::UseInstalled()
{
    for (const auto& folder : GetStore().FindPacks())
        if (!Has(folder.filename()) && LoadPictures(folder))
            _folders.push_back(folder);
}

bool Packs::Has(const std::string& name)
{
    return std::ranges::any_of(_folders, [&](const auto& folder) { return folder.filename() == name; });
}

bool Packs::IsNew(const std::string& name)
{
    // An empty name would give the store's own folder, which is a directory too.
    return !name.empty() && !Has(name) && std::filesystem::is_directory(GetStore().GetFolder() / name);
}

PackStore Packs::GetStore() { return PackStore(DataFolder::Get() / "packs"); }
PackStore Packs::GetStoreOfNext() { return PackStore(DataFolder::Get() / "next-packs"); }

PackAddress Packs::GetAddress()
{
    return PackAddress(_address.empty() ? (BuiltContent::GetFolder().parent_path() / "packs").string() : _address);
}

}

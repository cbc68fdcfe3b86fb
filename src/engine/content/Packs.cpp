#include "engine/content/Packs.h"

#include "engine/Log.h"
#include "engine/content/BuiltContent.h"
#include "engine/graphics/Atlas.h"
#include "engine/platform/DataFolder.h"

#include <algorithm>

namespace Morvane::Engine {

/// Gives false when its pictures can't be read.
static bool LoadPictures(const std::filesystem::path& pack)
{
    const auto pictures = pack / "pictures";
    try {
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
    std::erase_if(folders, [](const auto& folder) { return !LoadPictures(folder); });
    _folders = std::move(folders);
}

/// What is damaged goes, so that it can come again.
std::vector<std::filesystem::path> Packs::FindUnused(const PackStore& store)
{
    auto folders = store.FindPacks();
    std::erase_if(folders, [](const auto& folder) {
        if (Has(folder.filename()))
            return true;
        if (PackStore::IsWhole(folder))
            return false;
        Log::Warning(folder.string() + " is damaged, and removed");
        std::error_code ignored;
        std::filesystem::remove_all(folder, ignored);
        return true;
    });
    return folders;
}

void Packs::UseInstalled()
{
    for (const auto& folder : FindUnused(GetStoreOfNext()))
        GetStore().Take(folder);
    const auto before = GetStore().FindPacks().size();
    for (const auto& folder : FindUnused(GetStore()))
        if (LoadPictures(folder))
            _folders.push_back(folder);
    _isAnyLost |= GetStore().FindPacks().size() < before;
}

bool Packs::Has(const std::string& name)
{
    return std::ranges::any_of(_folders, [&](const auto& folder) { return folder.filename() == name; });
}

bool Packs::IsNew(const std::string& name)
{
    return !name.empty() && !Has(name) && std::filesystem::is_directory(GetStore().GetFolder() / name);
}

PackStore Packs::GetStore() { return PackStore(DataFolder::Get() / "packs"); }
PackStore Packs::GetStoreOfNext() { return PackStore(DataFolder::Get() / "next-packs"); }

PackAddress Packs::GetAddress()
{
    return PackAddress(_address.empty() ? (BuiltContent::GetFolder().parent_path() / "packs").string() : _address);
}

}

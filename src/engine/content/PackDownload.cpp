#include "engine/content/PackDownload.h"

#include "engine/Error.h"

#include <algorithm>

namespace Morvane::Engine {

namespace {

    /// What has come of an older file with the same name is of no use any more.
    void RemoveOutdated(const std::filesystem::path& file, const std::string& pack)
    {
        const auto name = file.filename().native();
        std::error_code ignored;
        for (const auto& entry : std::filesystem::directory_iterator(file.parent_path(), ignored))
            if (const auto other = entry.path().filename().native();
                other != name && other.size() == name.size() && other.starts_with(pack + "-"))
                std::filesystem::remove(entry.path(), ignored);
    }

}

PackDownload::PackDownload(
    PackAddress address, std::string pack, PackStore store, std::unique_ptr<PackDownload> previous)
    : _address(std::move(address))
    , _pack(std::move(pack))
    , _store(std::move(store))
    , _previous(std::move(previous))
    , _thread([this](const std::stop_token& stop) { Run(stop); })
{
}

void PackDownload::Run(const std::stop_token& stop)
{
    _previous.reset();
    try {
        const Transfer transfer(_address.GetSource(), stop);
        const auto packs =
            PackInfo::ReadList(transfer.ReadText(_address.GetUrl(PackStore::ListName), PackStore::LargestList));
        const auto found = std::ranges::find(packs, _pack, &PackInfo::Name);
        if (found == packs.end())
            throw IOError(_address.GetText() + " has no pack " + _pack);
        if (!_store.Has(*found))
            Fetch(*found, transfer, stop);
    } catch (const std::exception& error) {
        _error = error.what();
    }
    _isFinished = true;
}

void PackDownload::Fetch(const PackInfo& pack, const Transfer& transfer, const std::stop_token& stop)
{
    _size = pack.Size;
    std::filesystem::create_directories(_store.GetFolder());
    // Another file under the same name is never mixed with what has come of the first one.
    const auto file = _store.GetFolder() / (pack.Name + "-" + pack.Digest + ".part");
    RemoveOutdated(file, pack.Name);
    transfer.ReadFile(_address.GetUrl(pack.Name + ".zip"), file, pack.Size, _presentSize);
    std::error_code ignored;
    try {
        _store.Install(pack, file, stop);
    } catch (const InvalidDataError&) {
        std::filesystem::remove(file, ignored); // going on from there would never end well
        throw;
    }
    std::filesystem::remove(file, ignored);
}

}

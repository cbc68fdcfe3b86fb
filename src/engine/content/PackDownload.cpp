/*
 * Downloads one pack on a thread of its own that starts with the object: it reads the list at the
 * address, finds the pack, fetches and installs it unless the store has it, and clears away
 * partial files. Errors end up in _error and _problem, which are no atomics and may be read only
 * once IsFinished gives true.
 */
#include "engine/content/PackDownload.h"

#include "engine/Error.h"

#include <algorithm>

namespace Morvane::Engine {

/// Of what has come so far.
static constexpr const char* PartEnding = ".part";

static PackProblem FindProblem(const std::exception& error)
{
    if (dynamic_cast<const ConnectionError*>(&error))
        return PackProblem::Connection;
    const bool isFromDisk =
        dynamic_cast<const IOError*>(&error) || dynamic_cast<const std::filesystem::filesystem_error*>(&error);
    // Whatever is neither the connection nor the disk counts as a wrong file, also a list that
    // lacks the pack.
    return isFromDisk ? PackProblem::Disk : PackProblem::WrongFile;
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
    // Destroying it asks its thread to stop and joins it, so two downloads never write the same
    // partial file. Done here, since the wait would hold up the game in the constructor.
    _previous.reset();
    try {
        const Transfer transfer(_address.GetSource(), stop);
        const auto packs =
            PackInfo::ReadList(transfer.ReadText(_address.GetUrl(PackStore::ListName), PackStore::LargestList));
        const auto found = std::ranges::find(packs, _pack, &PackInfo::Name);
        if (found == packs.end())
            throw InvalidDataError(_address.GetText() + " has no pack " + _pack);
        if (!_store.Has(*found))
            Fetch(*found, transfer, stop);
        RemoveParts();
    } catch (const std::exception& error) {
        _error = error.what();
        _problem = FindProblem(error);
    }
    // Set after the error and the problem, so whoever sees true also sees those.
    _isFinished = true;
}

void PackDownload::Fetch(const PackInfo& pack, const Transfer& transfer, const std::stop_token& stop)
{
    _size = pack.Size;
    std::filesystem::create_directories(_store.GetFolder());
    // Another file under the same name is never mixed with what has come of the first one.
    const auto file = _store.GetFolder() / (pack.Name + "." + pack.Digest + PartEnding);
    transfer.ReadFile(_address.GetUrl(pack.Name + ".zip"), file, pack.Size, _presentSize);
    try {
        // An IOError from here, as after a stop, leaves the partial file for the next download.
        _store.Install(pack, file, stop);
    } catch (const InvalidDataError&) {
        std::error_code ignored;
        std::filesystem::remove(file, ignored); // going on from there would never end well
        throw;
    }
}

void PackDownload::RemoveParts() const
{
    std::error_code ignored;
    // The dot after the name keeps "cave" from removing the files of "caves".
    for (const auto& file : std::filesystem::directory_iterator(_store.GetFolder(), ignored))
        if (file.path().extension() == PartEnding && file.path().filename().native().starts_with(_pack + "."))
            std::filesystem::remove(file, ignored);
}

}

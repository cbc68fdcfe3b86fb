/*
 * Chooses, creates and checks the folder for saved data. Get settles on the user's folder at its
 * first call, unless Set has named another before.
 */
#include "engine/platform/DataFolder.h"

#include "engine/Error.h"

#include <cerrno>
#include <cstdlib>
#include <cstring>
#include <pwd.h>
#include <unistd.h>

namespace Morvane::Engine {

std::filesystem::path DataFolder::_path;

static std::filesystem::path FindUserDataFolder()
{
    // By convention a relative path there does not count.
    if (const char* data = std::getenv("XDG_DATA_HOME"); data && std::filesystem::path(data).is_absolute())
        return data;
    const char* home = std::getenv("HOME");
    // The user database is asked only when `HOME` is unset or empty.
    const passwd* user = home && *home ? nullptr : getpwuid(getuid());
    return std::filesystem::path(user ? user->pw_dir : home ? home : ".") / ".local/share";
}

const std::filesystem::path& DataFolder::Get()
{
    if (_path.empty())
        Set(FindUserDataFolder() / "morvane");
    return _path;
}

void DataFolder::CheckReadable()
{
    std::error_code error;
    // A missing folder holds nothing unreadable. If even that can't be told, the listing below
    // reports why.
    if (!std::filesystem::exists(Get(), error) && !error)
        return;
    std::filesystem::directory_iterator files(Get(), error);
    if (error)
        throw IOError("Cannot read " + Get().string() + ": " + error.message());
    // ENOENT is let pass: the file has gone since it was listed.
    for (const auto& file : files)
        if (file.path().extension() == ".json" && access(file.path().c_str(), R_OK) != 0 && errno != ENOENT)
            throw IOError("Cannot read " + file.path().string() + ": " + std::strerror(errno));
}

void DataFolder::Set(std::filesystem::path path)
{
    _path = std::move(path);
    std::error_code error;
    // True only for a folder that was just made, so an existing one keeps its permissions.
    if (std::filesystem::create_directories(_path, error))
        std::filesystem::permissions(_path, std::filesystem::perms::owner_all, error);
}

}

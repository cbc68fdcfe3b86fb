#pragma once

#include "engine/platform/BaseFileFolder.h"

#include <filesystem>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Morvane::Engine {

/// Files in one folder of the device, under relative paths. A file that is written is on the disk when the call
/// returns; whoever opens it meanwhile, or after a crash, finds the old content or the new one. A link stays a link.
class FileFolder final : public BaseFileFolder {
public:
    /// The content of several files, by their paths.
    using Contents = std::map<std::string, std::string, std::less<>>;

    explicit FileFolder(std::filesystem::path root);

    /// What a killed game has not finished writing of that file; what belongs together and was complete takes its place
    /// first. Nobody may be writing it at this time.
    void RemoveLeftovers(std::string_view path) const;

    bool Exists(std::string_view path) const override;
    std::string Read(std::string_view path) const override;
    /// Replaces whole files, together: all or none, also when the game is killed meanwhile and started again. What a
    /// file had stays beside it as the previous one. An IOError leaves each file whole. Files that have the new content
    /// already are left alone.
    void Write(const Contents& files);
    void Write(std::string_view path, std::string_view content) override;
    /// With its previous content. A missing file is no error.
    void Delete(std::string_view path) override;

    /// None when there is no previous content.
    std::optional<std::string> ReadPrevious(std::string_view path) const;
    /// The previous content takes the file's place; gives false without one.
    bool RestorePrevious(std::string_view path);
    /// The file's content stays under a free name beside it, which is given back: "save.damaged-1".
    std::string KeepCopy(std::string_view path, std::string_view reason);

private:
    class Replacement;

    /// From now on, these files will be replaced whatever happens.
    void Announce(std::vector<Replacement>& replacements) const;
    void ReplaceAnnounced() const;

    static std::string ReadFile(const std::string& fullPath);
    /// Where the file lies when links are followed.
    std::string GetDevicePath(std::string_view path) const;

    std::filesystem::path _root;
};

}

#pragma once

#include "engine/platform/BaseFileFolder.h"

#include <filesystem>
#include <functional>
#include <string>
#include <string_view>

namespace Morvane::Engine {

/// Files in one folder of the device, under relative paths. A file that is written is on the disk when the call
/// returns; whoever opens it meanwhile, or after a crash, finds the old content or the new one.
class FileFolder final : public BaseFileFolder {
public:
    explicit FileFolder(std::filesystem::path root);

    bool Exists(std::string_view path) const override;
    std::string Read(std::string_view path) const override;
    /// Replaces the whole file; the content it had stays beside it as the previous one. When that fails, an IOError is
    /// thrown and the file is whole. A file that has the new content already is left alone.
    void Write(std::string_view path, std::string_view content) override;
    /// With its previous content. A missing file is no error.
    void Delete(std::string_view path) override;

    /// The previous content takes the file's place; gives false without one.
    bool RestorePrevious(std::string_view path);
    /// The present content is the previous one too, so that it can be restored.
    void BackUp(std::string_view path);
    /// The file's content stays under a free name beside it, which is given back: "save.damaged-1".
    std::string KeepCopy(std::string_view path, std::string_view reason);

private:
    std::string GetDevicePath(std::string_view path) const { return _root / GetFullPath(path); }
    /// `prepare` is called when the new content is on the disk, but not yet in the file's place.
    void Replace(const std::string& path, std::string_view content, const std::function<void()>& prepare);
    /// Gives false with the reason in errno.
    bool WriteAndClose(int file, std::string_view content);
    void Copy(const std::string& from, const std::string& to);
    void SyncFolder(const std::string& path);
    void RemoveLeftovers() const;

    std::filesystem::path _root;
};

}

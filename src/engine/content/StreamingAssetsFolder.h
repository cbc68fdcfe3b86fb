#pragma once

#include "engine/Error.h"
#include "engine/content/AssetStore.h"
#include "engine/platform/BaseFileFolder.h"

namespace Morvane::Engine {

/// The files of the game's content as they are. They can only be read.
class StreamingAssetsFolder final : public BaseFileFolder {
public:
    bool Exists(std::string_view path) const override { return AssetStore::Current().HasText(GetFullPath(path)); }
    std::string Read(std::string_view path) const override { return AssetStore::Current().ReadText(GetFullPath(path)); }
    void Write(std::string_view, std::string_view) override { Refuse(); }
    void Delete(std::string_view) override { Refuse(); }

private:
    [[noreturn]] static void Refuse() { throw NotSupportedError("The game's content can't be changed."); }
};

}

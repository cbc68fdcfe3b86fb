#pragma once

#include "engine/graphics/Picture.h"

#include <filesystem>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace Morvane::Engine {

/// All pictures that the build has drawn, by the place of their drawing in the content.
class Atlas final {
public:
    /// The one that components and texts take their pictures from; empty at first.
    static Atlas& Current();

    /// Reads only the index.
    void Load(const std::filesystem::path& folder);

    /// "pictures/board/chip-red", or the last part alone. None for an unknown name.
    AssetRef<Picture> Find(std::string_view name) const;
    void Add(std::shared_ptr<Picture> picture);
    std::vector<std::string> GetPaths() const;

private:
    std::unordered_map<std::string, AssetRef<Picture>> _pictures;
};

}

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

    /// Reads only the index. What is known already stays as it is: a pack can't change the game's own pictures.
    void Load(const std::filesystem::path& folder);

    /// "pictures/board/chip-red", or the last part alone. None for an unknown name.
    AssetRef<Picture> Find(std::string_view name) const;
    std::vector<std::string> GetPaths() const;

private:
    void Add(const std::shared_ptr<Picture>& picture);

    std::unordered_map<std::string, AssetRef<Picture>> _pictures;
};

}

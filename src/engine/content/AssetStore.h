#pragma once

#include "engine/Asset.h"
#include "engine/Handler.h"
#include "engine/World.h"
#include "engine/content/ContentValue.h"

#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Morvane::Engine {

/// Finds and loads content by its path without ending ("match3/tags/Red"), its address or its GUID. What has been
/// loaded stays for the life of the world, so that the same name always gives the same asset.
class AssetStore final : public FrameSystem {
public:
    AssetStore();

    static AssetStore& Current() { return World::Current().GetSystem<AssetStore>(); }

    /// The content's folder: beside the sources, seen from the program.
    static const std::filesystem::path& GetFolder();
    static void SetFolder(std::filesystem::path folder);

    /// Loads at once. None, with an error in the log, when it cannot be loaded.
    std::shared_ptr<Asset> Load(const std::string& name);
    template <class T>
    AssetRef<T> Load(const std::string& name)
    {
        return std::dynamic_pointer_cast<T>(Load(name));
    }
    /// The handler is called in a later frame, with none when the asset cannot be loaded.
    void LoadLater(std::string name, Handler<const std::shared_ptr<Asset>&> loaded);

    /// The path of the asset with that path, address or GUID; none when there is no such asset.
    std::optional<std::string> FindPath(const std::string& name);
    /// All assets below a folder, e.g. "match3/levels".
    std::vector<std::string> GetPathsBelow(const std::string& folder);

    /// The nearest known path, for messages.
    std::string Suggest(const std::string& name);

    /// Puts an asset made by the game or a test where its path will be asked for.
    void Add(const std::string& path, std::shared_ptr<Asset> asset);
    /// As if the text stood in the file of that path.
    std::shared_ptr<Asset> LoadText(const std::string& path, const std::string& text);

    /// Scene files: makes the scene's objects wake in the world. None, with an error in the log, for a missing or
    /// broken file.
    Scene* OpenScene(const std::string& path);

private:
    void OnArrivals() override;

    std::shared_ptr<Asset> Make(const std::string& path, const ContentValue& file);
    std::shared_ptr<Asset> LoadForeign(const std::string& path);
    std::optional<ContentValue> ReadFile(const std::string& path);
    void BuildIndex();

    struct Awaited {
        std::string Name;
        Handler<const std::shared_ptr<Asset>&> Loaded;
    };

    static std::filesystem::path _folder;

    std::map<std::string, std::shared_ptr<Asset>> _assets;
    std::map<std::string, std::string> _index; ///< path, address and GUID to path
    bool _isIndexBuilt = false;
    std::vector<Awaited> _awaited;
};

}

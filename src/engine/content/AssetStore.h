#pragma once

#include "engine/Asset.h"
#include "engine/Handler.h"
#include "engine/World.h"
#include "engine/content/ContentIndex.h"
#include "engine/content/ContentValue.h"

#include <filesystem>
#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <unordered_set>
#include <vector>

namespace Morvane::Engine {

class TreeReader;
class Type;

/// Finds and loads content by its path without ending ("match3/tags/Red"), its address or its GUID. The same name gives
/// the same asset: what has been loaded stays. Only what is loaded for a scene, when that needs it, goes with the
/// scene.
class AssetStore final : public FrameSystem {
public:
    AssetStore();
    ~AssetStore() override;

    static AssetStore& Current() { return World::Current().GetSystem<AssetStore>(); }

    /// The content's folder: beside the sources, seen from the program. Another one counts from the next world on.
    static std::filesystem::path GetFolder();
    static void SetFolder(std::filesystem::path folder) { _folder = std::move(folder); }

    /// Loads at once. None when nothing has that name, or when it is broken; that is logged, the first time.
    std::shared_ptr<Asset> Load(const std::string& name);
    template <class T>
    AssetRef<T> Load(const std::string& name)
    {
        return std::dynamic_pointer_cast<T>(Load(name));
    }
    /// For the active scene. The handler is called in a later frame, with none when the asset cannot be loaded.
    void LoadLater(std::string name, Handler<const std::shared_ptr<Asset>&> loaded);

    /// In the next frame, lets go of what was loaded for scenes and is used by nobody, also while they are open.
    void UnloadUnused() { _isUnloading = true; }
    /// Stays loaded, like all that others refer to without holding it.
    void Hold(std::shared_ptr<Asset> asset) { _held.insert(std::move(asset)); }
    /// Everything is read anew from now on, with the packs that are used by now.
    void StartAgain();

    /// The path of the asset with that path, address or GUID; none when there is no such asset.
    std::optional<std::string> FindPath(const std::string& name);
    /// Without loading it. Empty when there is no such asset.
    std::string FindGuid(const std::string& name);
    /// All files below a folder, e.g. "match3/levels", in alphabetical order; without a folder, the whole content.
    std::vector<std::string> GetPathsBelow(const std::string& folder);
    /// All settings of a class and of those derived from it, in alphabetical order.
    std::vector<std::string> GetPathsOf(const Type& type);
    /// The wrong name in quotes, with the nearest path that there is.
    std::string Suggest(const std::string& wrong);

    /// A file as it is, e.g. "texts/credits.txt". Throws an IOError when it can't be read.
    std::string ReadText(const std::string& file) const { return _index.ReadFile(file); }
    bool HasText(const std::string& file) const { return _index.Contains(file); }

    /// Puts an asset made by the game or a test where its path will be asked for.
    void Add(const std::string& path, std::shared_ptr<Asset> asset);
    /// As if the text stood in the file of that path.
    std::shared_ptr<Asset> LoadText(const std::string& path, const std::string& text);

    /// Makes the scene's objects and wakes them in the world. None, with an error in the log, for a missing or broken
    /// file.
    Scene* OpenScene(const std::string& name);
    /// The objects of a scene, outside of the world. None as above.
    std::optional<std::vector<std::unique_ptr<SceneObject>>> ReadScene(const std::string& path);

private:
    void OnArrivals() override;

    std::optional<ContentValue> ReadFile(const std::string& path) const;
    std::shared_ptr<Asset> Make(const std::string& path, const ContentValue& file);
    std::shared_ptr<Asset> MakeEmpty(const ContentValue& file, TreeReader& reader);
    void LetGoOfUnused();
    void Forget();
    void ClearFormer();

    struct Awaited {
        std::string Name;
        Handler<const std::shared_ptr<Asset>&> Loaded;
    };
    using Scenes = std::unordered_set<Ref<Scene>>;

    static inline std::filesystem::path _folder;

    ContentIndex _index;
    std::map<std::string, std::shared_ptr<Asset>> _assets; ///< by path; none for those that can't be loaded
    std::map<std::string, Scenes> _ofScenes; ///< by path: what was loaded for them
    std::set<std::shared_ptr<Asset>> _held;
    std::vector<std::shared_ptr<Asset>> _former; ///< from before the game started again
    bool _isUnloading = false;
    std::vector<Awaited> _awaited;
};

}

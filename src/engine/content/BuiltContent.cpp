/*
 * Gives the content that lies ready beside the program: pictures from the atlas that Load fills,
 * sounds and models from their files. The game's own folder is searched before those of the packs,
 * so a pack can add sounds and models but not replace the game's.
 */
#include "engine/content/BuiltContent.h"

#include "engine/content/ContentIndex.h"
#include "engine/content/Packs.h"
#include "engine/graphics/Atlas.h"
#include "engine/graphics/Font.h"
#include "engine/models/Model.h"
#include "engine/sound/Sound.h"

namespace Morvane::Engine {

std::filesystem::path BuiltContent::GetFolder()
{
    // Found once, through the link that Linux keeps to the running program, so the working
    // directory doesn't matter.
    static const auto folder = std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content";
    return folder;
}

void BuiltContent::Load()
{
    Font::SetDefault(std::make_shared<Font>(GetFolder() / "fonts/Comfortaa-Bold.ttf"));
    Atlas::Current().Load(GetFolder() / "pictures");
}

/// Of the game itself, or of a pack.
static std::vector<std::filesystem::path> GetFolders()
{
    std::vector<std::filesystem::path> folders { BuiltContent::GetFolder() };
    folders.insert(folders.end(), Packs::GetFolders().begin(), Packs::GetFolders().end());
    return folders;
}

std::shared_ptr<Asset> BuiltContent::Find(const std::string& path)
{
    if (path.starts_with("pictures/"))
        return Atlas::Current().Find(path).GetShared();
    // Checked before the path is joined to a folder and looked up on the disk.
    if (!ContentIndex::StaysInside(path))
        return nullptr;
    const bool isSound = path.starts_with("sounds/");
    for (const auto& folder : GetFolders()) {
        // For "sounds/Click" it tries Click.wav, then Click.opus, so the .wav wins when a folder
        // has both.
        for (const char* ending : { ".wav", ".opus" }) // music
            if (const auto sound = folder / (path + ending); isSound && std::filesystem::exists(sound))
                return Sound::Load(sound);
        const auto model = folder / (path + ".model");
        if (path.starts_with("models/") && std::filesystem::exists(model))
            return Model::Load(model);
    }
    return nullptr;
}

std::vector<std::string> BuiltContent::GetPaths()
{
    auto paths = Atlas::Current().GetPaths();
    std::error_code error;
    // With the error code, a missing folder gives an empty iterator instead of an exception, so a
    // pack needs neither kind.
    for (const auto& folder : GetFolders())
        for (const std::string kind : { "sounds/", "models/" })
            for (const auto& file : std::filesystem::directory_iterator(folder / kind, error))
                paths.push_back(kind + file.path().stem().string());
    return paths;
}

}

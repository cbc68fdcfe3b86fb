#include "engine/content/BuiltContent.h"

#include "engine/content/ContentIndex.h"
#include "engine/graphics/Atlas.h"
#include "engine/graphics/Font.h"
#include "engine/sound/Sound.h"

namespace Morvane::Engine {

std::filesystem::path BuiltContent::GetFolder()
{
    return std::filesystem::read_symlink("/proc/self/exe").parent_path() / "content";
}

void BuiltContent::Load()
{
    Font::SetDefault(std::make_shared<Font>(GetFolder() / "fonts/Comfortaa-Bold.ttf"));
    Atlas::Current().Load(GetFolder() / "pictures");
}

std::shared_ptr<Asset> BuiltContent::Find(const std::string& path)
{
    if (path.starts_with("pictures/"))
        return Atlas::Current().Find(path).GetShared();
    const auto sound = GetFolder() / (path + ".wav");
    if (path.starts_with("sounds/") && ContentIndex::StaysInside(path) && std::filesystem::exists(sound))
        return Sound::Load(sound);
    return nullptr;
}

std::vector<std::string> BuiltContent::GetPaths()
{
    auto paths = Atlas::Current().GetPaths();
    std::error_code error;
    for (const auto& file : std::filesystem::directory_iterator(GetFolder() / "sounds", error))
        paths.push_back("sounds/" + file.path().stem().string());
    return paths;
}

}

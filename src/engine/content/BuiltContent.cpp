#include "engine/content/BuiltContent.h"

#include "engine/graphics/Atlas.h"
#include "engine/graphics/Font.h"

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

}

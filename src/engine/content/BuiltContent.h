#pragma once

#include <filesystem>

namespace Morvane::Engine::BuiltContent {

/// Pictures, sounds and fonts as the build has made them, beside the program.
std::filesystem::path GetFolder();

/// Makes pictures and the font known; also without a window, since texts are measured.
void Load();

}

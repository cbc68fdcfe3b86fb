#pragma once

#include <filesystem>
#include <string>
#include <string_view>

namespace Morvane::Engine {

/// The MD5 digest as 32 lower-case hexadecimal digits: a short name for a content, no protection against forgers.
std::string ComputeMd5(std::string_view data);

/// The SHA-256 digest as 64 such digits, which nobody can forge. Of a file it is empty when that can't be read.
std::string ComputeSha256(std::string_view data);
std::string ComputeSha256OfFile(const std::filesystem::path& file);

}

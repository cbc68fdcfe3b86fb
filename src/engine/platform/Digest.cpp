/*
 * Computes digests of bytes in memory or of a whole file; the library helpers write hexadecimal
 * digits and a closing zero into a buffer on the stack.
 */
#include "engine/platform/Digest.h"

#include <cstdint>

#include <md5.h>
#include <sha2.h>

namespace Morvane::Engine {

std::string ComputeMd5(std::string_view data)
{
    char digest[MD5_DIGEST_STRING_LENGTH];
    MD5Data(reinterpret_cast<const uint8_t*>(data.data()), data.size(), digest);
    return digest;
}

std::string ComputeSha256(std::string_view data)
{
    char digest[SHA256_DIGEST_STRING_LENGTH];
    SHA256Data(reinterpret_cast<const uint8_t*>(data.data()), data.size(), digest);
    return digest;
}

std::string ComputeSha256OfFile(const std::filesystem::path& file)
{
    char digest[SHA256_DIGEST_STRING_LENGTH];
    // The helper gives null when reading fails.
    return SHA256File(file.c_str(), digest) ? digest : "";
}

}

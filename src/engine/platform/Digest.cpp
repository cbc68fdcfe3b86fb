#include "engine/platform/Digest.h"

#include <cstdint>

#include <md5.h>

namespace Morvane::Engine {

std::string ComputeMd5(std::string_view data)
{
    char digest[MD5_DIGEST_STRING_LENGTH];
    MD5Data(reinterpret_cast<const uint8_t*>(data.data()), data.size(), digest);
    return digest;
}

}

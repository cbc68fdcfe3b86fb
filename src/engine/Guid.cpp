/*
 * Draws a random UUID through libuuid and returns it as lower-case text.
 */
#include "engine/Guid.h"

#include <uuid.h>

namespace Morvane::Engine {

std::string MakeGuid()
{
    uuid_t bytes;
    char text[UUID_STR_LEN];
    uuid_generate_random(bytes);
    uuid_unparse_lower(bytes, text);
    return text;
}

}

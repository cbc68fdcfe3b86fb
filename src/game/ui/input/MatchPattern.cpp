/*
 * Builds the regular expression anew for each call; an engine error on the way is logged and
 * becomes a plain false.
 */
#include "game/ui/input/MatchPattern.h"

#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/platform/Regex.h"

namespace Morvane::Game {

bool DoesMatch(std::string_view text, std::string_view pattern)
{
    try {
        return Engine::Regex(pattern).IsMatch(text);
    } catch (const Engine::Error& error) {
        Engine::Log::Error(error.what());
        return false;
    }
}

}

/*
 * Checks web addresses and hands them to an opener, which is SDL's until SetOpener puts another in
 * its place.
 */
#include "engine/platform/Browser.h"

#include "engine/Log.h"

#include <SDL_misc.h>

#include <algorithm>
#include <utility>

namespace Morvane::Engine::Browser {

static Opener& GetOpener()
{
    static Opener opener = [](const std::string& address) {
        if (SDL_OpenURL(address.c_str()) != 0)
            Log::Warning("The browser can't be opened");
    };
    return opener;
}

bool Open(const std::string& address)
{
    // Refuses blanks, control characters and all bytes beyond ASCII.
    const bool isPrintable =
        std::ranges::all_of(address, [](unsigned char letter) { return letter > ' ' && letter < 127; });
    if (!isPrintable || (!address.starts_with("https://") && !address.starts_with("http://"))) {
        Log::Warning("This is no web page and is not opened: " + address);
        return false;
    }
    GetOpener()(address);
    // Handed over, not necessarily shown: when SDL fails, that is only logged.
    return true;
}

Opener SetOpener(Opener opener) { return std::exchange(GetOpener(), std::move(opener)); }

}

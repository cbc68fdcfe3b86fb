#pragma once

#include <functional>
#include <string>

namespace Morvane::Engine::Browser {

/// Shows a web page outside the game. Only http and https: an address may come from a text that players can write.
/// False, and nothing happens, for any other address.
bool Open(const std::string& address);

using Opener = std::function<void(const std::string&)>;
/// Replaces what opens the pages and gives back the previous one.
Opener SetOpener(Opener opener);

}

#pragma once

#include "engine/content/PackAddress.h"
#include "engine/content/PackStore.h"

#include <filesystem>
#include <string>
#include <vector>

namespace Morvane::Engine {

/// The packs whose content the game has besides its own. Each is a folder that holds content and what the build has
/// made of it: "progression/…", "pictures/…", "sounds/…".
class Packs final {
public:
    /// From the next world on. A pack whose pictures can't be read is left out.
    static void Use(std::vector<std::filesystem::path> folders);
    /// Before any is used: looks through those that the player has, and adds what lies in a folder, without asking.
    /// Gives what went wrong.
    static std::vector<std::string> Install();
    /// Adds those that the player's store has by now. What is used already stays as it is.
    static void UseInstalled();
    static const std::vector<std::filesystem::path>& GetFolders() { return _folders; }
    static bool Has(const std::string& name);
    /// Whether it has been installed, but isn't used yet.
    static bool IsNew(const std::string& name);
    /// Whether one that the player had was damaged, and has gone.
    static bool IsAnyLost() { return _isAnyLost; }

    static PackStore GetStore();
    /// For newer versions of installed packs: they take their place at the next start.
    static PackStore GetStoreOfNext();
    /// Where packs come from; at first the folder beside the game.
    static PackAddress GetAddress();
    static void SetAddress(std::string address) { _address = std::move(address); }

private:
    static inline std::vector<std::filesystem::path> _folders;
    static inline std::string _address;
    static inline bool _isAnyLost = false;
};

}

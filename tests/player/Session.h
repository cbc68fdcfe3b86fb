#pragma once

#include "engine/DateTime.h"
#include "player/GameRules.h"
#include "player/PlayerStep.h"

#include <filesystem>
#include <string>
#include <vector>

namespace Morvane {

/// One run of the game, from its start until it is closed or killed. It has a process of its own, like any other.
struct Session {
    uint32_t Seed = 1;
    Engine::DateTime Began = {};
    bool HasPacks = true; ///< else whoever wants a later chapter has to load it
    std::vector<std::string> Steps = {}; ///< as text, each with its aim behind a #
    bool IsRepeated = false; ///< whoever plays on afterwards only looks for a way on

    /// The folder of an album, for whoever plays carefully and gets nothing for free; empty for all others.
    std::string Album = {};
    std::string Picture = {}; ///< the file for what is seen at the end; empty for none

    // What came of it
    std::vector<GameRules::Fault> Faults = {};
    Engine::DateTime Ended = {};
    std::vector<std::string> Places = {}; ///< where the player has been
    GameRules::Possessions Possessions = {};

    /// Takes the steps that it has, and lets the player choose further ones. Ends after so many.
    void Play(const std::filesystem::path& saves, const GameRules::Possessions& before, size_t steps);

private:
    void Read(const std::string& line);
};

}

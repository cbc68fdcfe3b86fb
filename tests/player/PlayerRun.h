#pragma once

#include "player/Finding.h"
#include "support/TemporaryFolder.h"

#include <filesystem>
#include <map>
#include <random>
#include <string>
#include <vector>

namespace Morvane {

/// One player who comes back to the game again and again.
class PlayerRun {
public:
    /// Whoever fills an album plays carefully, and earns all that he has.
    PlayerRun(uint32_t seed, std::filesystem::path findings, std::string album);

    /// Until the time or the steps are over. Gives how many different faults there were.
    size_t Play(double seconds, size_t steps);

private:
    void PlaySession(size_t steps);
    /// Some time after the last one.
    Session MakeSession();
    /// With whom the game ended twice without a way on.
    bool IsStuckForGood() const;
    void Report(const GameRules::Fault& fault);
    void Summarize() const;

    const uint32_t _seed;
    const std::filesystem::path _findings;
    const std::string _album; ///< its folder; empty for none
    std::mt19937 _random;
    TemporaryFolder _folder; ///< his saves, and what they were before each of the last two sessions
    std::vector<Session> _sessions; ///< the last two, or fewer
    bool _hasPacks = true;
    size_t _steps = 0;
    std::map<std::string, int> _faults; ///< how often each has come up
    std::map<std::string, int> _places; ///< in how many sessions he has been there
};

}

#pragma once

#include "core/state/State.h"

#include <string>
#include <utility>

namespace Morvane::Game {

/// What is saved of a chapter that the player has met.
struct ProgressionChapterState final : Core::ISynchronizable {
    explicit ProgressionChapterState(std::string guid)
        : ProgressionChapterId(std::move(guid))
    {
    }
    void Sync(Core::State& state) override
    {
        state.Sync("IsLocked", IsLocked, true);
        state.Sync("CurrentEpisodeId", CurrentEpisodeId);
    }

    const std::string ProgressionChapterId;
    bool IsLocked = true;
    std::string CurrentEpisodeId; ///< empty before its first episode
};

/// What is saved of an episode that the player has met.
struct ProgressionEpisodeState final : Core::ISynchronizable {
    explicit ProgressionEpisodeState(std::string guid)
        : ProgressionEpisodeId(std::move(guid))
    {
    }
    void Sync(Core::State& state) override { state.Sync("IsLocked", IsLocked, true); }

    const std::string ProgressionEpisodeId;
    bool IsLocked = true;
};

}

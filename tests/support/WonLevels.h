/*
 * Builds a saved state by hand and lets the checker read it as it would read a saved game, so no
 * level has to be played.
 */
#pragma once

#include "core/state/DeserializationState.h"
#include "core/state/nodes/DictionaryNode.h"
#include "core/state/nodes/ListNode.h"
#include "engine/content/AssetStore.h"
#include "match3/levels/completion/LevelCompleteChecker.h"

#include <string>
#include <vector>

namespace Morvane::Match3 {

/// As if the player had won just those levels before.
inline void SetLevelsWon(LevelCompleteChecker& checker, const std::vector<std::string>& levels)
{
    Core::DictionaryNode saved;
    auto& completed = saved.SetList("Completed");
    // Levels are given by asset path but saved by GUID. The list lies inside the saved dictionary
    // and is filled before the state reads it.
    for (const auto& level : levels)
        completed.AddValue(Engine::AssetStore::Current().FindGuid(level));
    Core::DeserializationState state(saved);
    dynamic_cast<Core::ISynchronizable&>(checker).Sync(state);
}

}

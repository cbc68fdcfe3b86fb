#pragma once

#include "core/state/DeserializationState.h"
#include "core/state/JsonNodeSerializer.h"
#include "engine/content/AssetStore.h"
#include "match3/levels/completion/LevelCompleteChecker.h"

namespace Morvane::Match3 {

/// As if the player had won just that level before.
inline void SetLevelWon(LevelCompleteChecker& checker, const std::string& level)
{
    const auto saved = Core::JsonNodeSerializer::DeserializeText(
        R"({ "Completed": [ ")" + Engine::AssetStore::Current().FindGuid(level) + R"(" ] })");
    Core::DeserializationState state(dynamic_cast<Core::DictionaryNode&>(*saved));
    dynamic_cast<Core::ISynchronizable&>(checker).Sync(state);
}

}

/*
 * Unbinds tutorials and story scenes by changing their assets in memory: the level or episode that
 * each one refers to is replaced by an empty reference. The changes go to the asset store that is
 * current at the time of the call, so the world under test must exist by then.
 */
#include "support/Tutorials.h"

#include "engine/content/AssetStore.h"
#include "game/progression/tutorial/ConditionalTutorialEpisode.h"
#include "game/progression/tutorial/ConditionalTutorialLevel.h"
#include "game/progression/tutorial/ConditionalTutorialWish.h"
#include "match3/tutorial/TutorialSelectionData.h"
#include "support/Board.h"

namespace Morvane::Match3 {

void SkipTutorials()
{
    auto& assets = Engine::AssetStore::Current();
    // Each path below the folder is loaded and dereferenced, so nothing but selection data may lie
    // there.
    for (const auto& path : assets.GetPathsBelow("match3/tutorial/levels"))
        SetField(*assets.Load<TutorialSelectionData>(path), "_levelReference", LevelReference());
}

}

namespace Morvane::Game {

void SkipStory()
{
    auto& assets = Engine::AssetStore::Current();
    for (const auto* folder : { "progression/dialogues/scenes", "progression/tutorial/conditions" })
        for (const auto& path : assets.GetPathsBelow(folder)) {
            auto& tutorial = *assets.Load<Core::ConditionalTutorialData>(path);
            // Each kind keeps its reference in a field of its own. A kind that is none of the
            // three makes the last cast throw std::bad_cast, so a new one can't slip through
            // unchanged.
            if (auto* scene = dynamic_cast<ConditionalTutorialEpisode*>(&tutorial))
                SetField(*scene, "_episodeId", Engine::AssetRef<ProgressionEpisodeId>());
            else if (auto* wish = dynamic_cast<ConditionalTutorialWish*>(&tutorial))
                SetField(*wish, "_wonLevel", Match3::LevelReference());
            else
                SetField(
                    dynamic_cast<ConditionalTutorialLevel&>(tutorial), "_levelReference", Match3::LevelReference());
        }
}

}

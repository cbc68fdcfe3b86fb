#include "support/Tutorials.h"

#include "engine/content/AssetStore.h"
#include "game/progression/tutorial/ConditionalTutorialEpisode.h"
#include "game/progression/tutorial/ConditionalTutorialLevel.h"
#include "match3/tutorial/TutorialSelectionData.h"
#include "support/Board.h"

namespace Morvane::Match3 {

void SkipTutorials()
{
    auto& assets = Engine::AssetStore::Current();
    for (const auto& path : assets.GetPathsBelow("match3/tutorial/levels"))
        SetField(*assets.Load<TutorialSelectionData>(path), "_levelReference", LevelReference());
}

}

namespace Morvane::Game {

void SkipStory()
{
    auto& assets = Engine::AssetStore::Current();
    for (const auto& path : assets.GetPathsBelow("progression/dialogues/scenes"))
        SetField(
            *assets.Load<ConditionalTutorialEpisode>(path), "_episodeId", Engine::AssetRef<ProgressionEpisodeId>());
    for (const auto& path : assets.GetPathsBelow("progression/tutorial/conditions"))
        SetField(*assets.Load<ConditionalTutorialLevel>(path), "_levelReference", Match3::LevelReference());
}

}

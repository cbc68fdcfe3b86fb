#include "support/Tutorials.h"

#include "engine/content/AssetStore.h"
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

/*
 * Puts the current level's background on the image or sprite renderer of the same object each time
 * it is enabled; a change of level in between is not followed.
 */
#include "game/ui/level/LevelBackground.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/ui/Image.h"
#include "match3/levels/CurrentLevelInfo.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"
#include "match3/levels/Level.h"

namespace Morvane::Game {

REGISTER_TYPE(LevelBackground);

void LevelBackground::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_levelInfoProvider);
}

void LevelBackground::OnEnabled()
{
    const auto info = _levelInfoProvider->GetCurrentLevelInfo();
    // Without a level, or with one that has no background, the picture already there stays.
    if (!info || !info->Level->GetBackground())
        return;
    // An image goes first, and the sprite renderer is needed where there is none.
    if (const auto image = GetObject().Get<Engine::Image>())
        image->SetPicture(info->Level->GetBackground());
    else
        GetObject().Get<Engine::SpriteRenderer>()->SetPicture(info->Level->GetBackground());
}

}

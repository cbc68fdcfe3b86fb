/*
 * On being enabled, looks up the current chapter's picture and sets it on its own object. Without
 * a progression manager, or for a chapter that is not listed, the object keeps the picture it has.
 */
#include "game/ui/navigation/ChapterPicture.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/ui/Image.h"
#include "game/progression/chapters/ProgressionManager.h"

namespace Morvane::Game {

REGISTER_TYPE(ChapterPicture);

void ChapterPicture::Describe(Engine::TypeBuilder<ChapterPicture>& type)
{
    type.Field("_pictures", &ChapterPicture::_pictures);
}

void ChapterPicture::InjectDependencies(Core::DependencyContainer& container)
{
    _progressionManager = container.ResolveOptional<ProgressionManager>();
}

void ChapterPicture::OnEnabled()
{
    if (!_progressionManager)
        return;
    const auto* picture = _pictures.Find(_progressionManager->GetCurrentChapterData()->GetChapterId());
    if (!picture)
        return;
    // An Image comes first; an object without one must have a SpriteRenderer.
    if (const auto image = GetObject().Get<Engine::Image>())
        image->SetPicture(*picture);
    else
        GetObject().Get<Engine::SpriteRenderer>()->SetPicture(*picture);
}

}

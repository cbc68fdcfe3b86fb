/*
 * On being enabled, shows the object listed for the current chapter and hides the others.
 */
#include "game/ui/navigation/ChapterObjectSwitcher.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "game/progression/chapters/ProgressionManager.h"

namespace Morvane::Game {

REGISTER_TYPE(ChapterObjectSwitcher);

void ChapterObjectSwitcher::Describe(Engine::TypeBuilder<ChapterObjectSwitcher>& type)
{
    type.Field("_objects", &ChapterObjectSwitcher::_objects);
}

void ChapterObjectSwitcher::InjectDependencies(Core::DependencyContainer& container)
{
    _progressionManager = container.ResolveOptional<ProgressionManager>();
}

void ChapterObjectSwitcher::OnEnabled()
{
    // The fallback below takes the first entry, so there must be one.
    if (_objects.IsEmpty())
        return;
    const auto chapter = _progressionManager ? _progressionManager->GetCurrentChapterData()->GetChapterId() : nullptr;
    const auto* own = _objects.Find(chapter);
    const auto shown = own ? *own : _objects.begin()->second;
    // Compares objects, not ids: if two chapters share an object, it stays on for both entries.
    for (const auto& [id, object] : _objects)
        object->SetActive(object == shown);
}

}

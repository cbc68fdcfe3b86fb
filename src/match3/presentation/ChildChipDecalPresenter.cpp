/*
 * Tells whether a chip's decal fits a given container and puts a picture on it. The decal appears
 * under a tag of its own, apart from the tag that the container is tested for.
 */
#include "match3/presentation/ChildChipDecalPresenter.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/SpriteRenderer.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTag.h"
#include "match3/board/chip/ChipTagsComponent.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChildChipDecalPresenter);

void ChildChipDecalPresenter::Describe(Engine::TypeBuilder<ChildChipDecalPresenter>& type)
{
    type.Field("_containerTag", &ChildChipDecalPresenter::_containerTag)
        .Field("_presenterTag", &ChildChipDecalPresenter::_presenterTag);
}

// The renderer may sit on a child object. SetSprite does nothing until this has run, or if no
// renderer was found.
void ChildChipDecalPresenter::Init() { _decalRenderer = GetObject().GetInChildren<Engine::SpriteRenderer>(); }

bool ChildChipDecalPresenter::IsCompatible(const ChipComponent& container) const
{
    // The container tag must be set, since it is dereferenced here.
    return container.GetTags().Has(*_containerTag, NestedChips::Visible);
}

void ChildChipDecalPresenter::SetSprite(Engine::AssetRef<Engine::Picture> sprite)
{
    if (_decalRenderer)
        _decalRenderer->SetPicture(std::move(sprite));
}

}

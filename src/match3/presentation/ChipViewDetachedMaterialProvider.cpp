/*
 * Switches a view's zone clipping with its presenter: factor 1 while a chip is presented, 0 while
 * there is none. It listens to the presenter's event from `Init` on, and without a presenter it
 * leaves the factor alone.
 */
#include "match3/presentation/ChipViewDetachedMaterialProvider.h"

#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/presentation/ChipPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipViewDetachedMaterialProvider);

void ChipViewDetachedMaterialProvider::Describe(Engine::TypeBuilder<ChipViewDetachedMaterialProvider>& type)
{
    type.Base<ViewDetachedMaterialProvider>().Field("_presenter", &ChipViewDetachedMaterialProvider::_presenter);
}

void ChipViewDetachedMaterialProvider::Init()
{
    ViewDetachedMaterialProvider::Init();
    if (_presenter)
        _presenter->PresentingChipChanged.Add(this, &ChipViewDetachedMaterialProvider::OnPresentingChipChanged);
}

void ChipViewDetachedMaterialProvider::OnPresentingChipChanged(
    Engine::Ref<ChipComponent> now, Engine::Ref<ChipComponent> previous)
{
    // Replacing one chip by another changes nothing; only gaining the first or losing the last
    // does.
    if (bool(now) != bool(previous))
        SetZoneClippingFactor(now ? 1.f : 0.f);
}

}

/*
 * Shows what a box hides and sends it off once, as a projectile. OnStart copies the flag from the
 * box. When a hit has taken the last health, OnHitShown locks the cell of the first chip until
 * ReleaseElement has spawned the projectile. If the clip has not called that by the end,
 * OnEndShown does.
 */
#include "match3/mechanics/blockers/HiddenElementBoxChipPresenter.h"

#include "core/app/di/Instantiator.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/mechanics/blockers/HiddenElementBoxChipComponent.h"
#include "match3/mechanics/blockers/ProjectileComponent.h"
#include "match3/mechanics/blockers/SingleStubChip.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(HiddenElementBoxChipPresenter);

void HiddenElementBoxChipPresenter::Describe(Engine::TypeBuilder<HiddenElementBoxChipPresenter>& type)
{
    type.Base<StubHolderPresenter>()
        .Field("_contentSlots", &HiddenElementBoxChipPresenter::_contentSlots)
        .Field("_projectilePrefab", &HiddenElementBoxChipPresenter::_projectilePrefab)
        .Operation("ReleaseElement", &HiddenElementBoxChipPresenter::ReleaseElement);
}

void HiddenElementBoxChipPresenter::OnStart()
{
    StubHolderPresenter::OnStart();
    const auto* box = dynamic_cast<HiddenElementBoxChipComponent*>(GetHolder().Get());
    // A holder of another kind makes the cast null, and the slots are then hidden as for an empty
    // box.
    _containsElement = box && box->ContainsElement();
    if (!_containsElement)
        HideElement();
}

void HiddenElementBoxChipPresenter::OnHitShown()
{
    // The cell is locked only if something will leave; without a listener ReleaseElement would
    // return early and not let go.
    if (GetHolder()->GetHealth() > 0 || !_containsElement || ProjectileSpawned.IsEmpty())
        return;
    auto& cell = *GetHolder()->GetStubs().front()->GetChip().GetCell();
    // The handler does nothing but own the lock, so the cell stays locked for as long as somebody
    // holds on to it.
    auto leaving = Core::Defer([lock = cell.Processes.Lock(cell.GetImpactProcessType())] {});
    _leaving = ViewHold(*this, leaving);
    // From here on only the hold in _leaving keeps the cell waiting.
    leaving.Release();
}

void HiddenElementBoxChipPresenter::OnEndShown()
{
    // ReleaseElement clears the flag, so if it is still set here, the clip has not made its call.
    if (!_containsElement || ProjectileSpawned.IsEmpty())
        return;
    ViewHold::ReportMissingEvent(*this, "ReleaseElement");
    ReleaseElement();
}

void HiddenElementBoxChipPresenter::HideElement() const
{
    for (const auto& slot : _contentSlots)
        slot->SetActive(false);
}

void HiddenElementBoxChipPresenter::ReleaseElement()
{
    // The flag is read and cleared in one step, so a second call spawns nothing. Without a
    // listener it isn't touched and the content stays in view.
    if (ProjectileSpawned.IsEmpty() || !std::exchange(_containsElement, false))
        return;
    const auto place = _contentSlots.front()->GetTransform().GetPosition();
    const auto projectile = GetInstantiator().Instantiate(_projectilePrefab, place);
    // The listeners get the projectile before the cell is let go, so that they can count on it
    // before the board moves on.
    ProjectileSpawned.Raise(*projectile);
    _leaving.Release();
    HideElement();
}

}

/*
 * Keeps an item attached to a chip by moving its object, its tag, its impact listener and its view
 * together. SetChip is the one place that changes the chip, whether the call comes from waking
 * below one, from the system that places items or from a replacement. During a replacement the
 * item lets go of the old chip and waits on the cell for the new one.
 */
#include "match3/mechanics/ways/ChipCollectableItemComponent.h"

#include "core/app/di/DependencyContainer.h"
#include "core/state/State.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTagsComponent.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/mechanics/ways/ChipCollectableItemsSystem.h"
#include "match3/mechanics/ways/ChipCollectablePresenter.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(ChipCollectableItemComponent);

void ChipCollectableItemComponent::Describe(Engine::TypeBuilder<ChipCollectableItemComponent>& type)
{
    type.Field("_view", &ChipCollectableItemComponent::_view)
        .Field("_chipTag", &ChipCollectableItemComponent::_chipTag);
}

void ChipCollectableItemComponent::InjectDependencies(Core::DependencyContainer& container)
{
    _replaceImpactType = container.Resolve<ImpactType>(Match3Ids::ChipReplace);
    container.Resolve(_collectableItemsSystem);
}

void ChipCollectableItemComponent::Dispose()
{
    if (_collectableItemsSystem)
        _collectableItemsSystem->Unregister(*this);
}

void ChipCollectableItemComponent::Sync(Core::State& state)
{
    // Starts from the present position, and whatever the state leaves in the variable is what gets
    // registered.
    auto position = _collectableItemsSystem->GetPosition(*this);
    state.Sync("position", position);
    _collectableItemsSystem->Register(position, *this);
}

void ChipCollectableItemComponent::OnWake()
{
    // A chip set before waking is kept; otherwise the item takes the one it was created under.
    if (!_chip)
        SetChip(GetObject().GetInParents<ChipComponent>());
}

void ChipCollectableItemComponent::SetChip(Engine::Ref<ChipComponent> chip)
{
    if (chip == _chip)
        return;
    // The old chip must lose the listener and the tag, or it would still count as carrying the
    // item.
    if (const auto previous = std::exchange(_chip, chip)) {
        previous->Impacts.Impacting.Remove(this, &ChipCollectableItemComponent::OnChipImpacting);
        previous->GetTags().Pop(*_chipTag);
    }
    GetObject().SetParent(chip ? &chip->GetObject() : nullptr);
    if (chip) {
        GetTransform().SetLocalPosition({});
        chip->Impacts.Impacting.Add(this, &ChipCollectableItemComponent::OnChipImpacting);
        chip->GetTags().Push(_chipTag);
    }
    if (_view)
        _view->Ride(chip);
}

/// Anything but a replacement ends with the chip, and this object below it.
void ChipCollectableItemComponent::OnChipImpacting(ChipComponent& chip, const ImpactTypeRef& type)
{
    const auto cell = chip.GetCell();
    if (!chip.Impacts.IsConsumed() || type != _replaceImpactType || !cell)
        return;
    // Until the cell reports the new chip the item has none, so the system's GetPosition falls
    // back to its registered entry.
    SetChip(nullptr);
    cell->ChipReplacementFinished.Add(this, &ChipCollectableItemComponent::OnChipReplaced);
}

void ChipCollectableItemComponent::OnChipReplaced(
    CellComponent& cell, Engine::Ref<ChipComponent>, Engine::Ref<ChipComponent> now)
{
    // The handler serves one replacement only. The next one is noticed through the new chip's
    // Impacting, which SetChip listens to.
    cell.ChipReplacementFinished.Remove(this, &ChipCollectableItemComponent::OnChipReplaced);
    SetChip(now);
}

}

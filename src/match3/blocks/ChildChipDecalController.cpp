/*
 * Shows the decals that suit this container on the chip inside it, and hides them when that chip
 * leaves or is replaced. The start of listening, its end and each change of child all go through
 * OnChildChanged, which remembers whose decals are on.
 */
#include "match3/blocks/ChildChipDecalController.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipTag.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/presentation/ChildChipDecalPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChildChipDecalController);

void ChildChipDecalController::Describe(Engine::TypeBuilder<ChildChipDecalController>& type)
{
    type.Field("_decalSprites", &ChildChipDecalController::_decalSprites);
}

void ChildChipDecalController::Listen(ChipComponent& chip)
{
    chip.ChildChanged.Add(WhileFollowing(this), &ChildChipDecalController::OnChildChanged);
    OnChildChanged(chip, nullptr, chip.GetChild());
}

void ChildChipDecalController::StopListening(ChipComponent& chip) { OnChildChanged(chip, nullptr, nullptr); }

void ChildChipDecalController::OnChildChanged(
    ChipComponent& chip, Engine::Ref<ChipComponent>, Engine::Ref<ChipComponent> now)
{
    if (_chipWithDecal == now)
        return;
    // SwitchDecals works on the remembered chip, so the old one must be dealt with before the
    // field is overwritten. Either may be null, and then its step does nothing.
    SwitchDecals(chip, Decals::Off);
    _chipWithDecal = now;
    SwitchDecals(chip, Decals::On);
}

void ChildChipDecalController::SwitchDecals(const ChipComponent& container, Decals decals) const
{
    const auto view = _chipWithDecal ? _chipWithDecal->GetPresenter() : nullptr;
    if (!view)
        return;
    for (const auto& decal : view->GetViewObject().GetAllInChildren<ChildChipDecalPresenter>()) {
        if (!decal->IsCompatible(container))
            continue;
        // A decal whose tag has no sprite in the table is still switched on, with the sprite it
        // already has.
        if (const auto* sprite = _decalSprites.Find(decal->GetPresenterTag()); sprite && decals == Decals::On)
            decal->SetSprite(*sprite);
        decal->GetObject().SetActive(decals == Decals::On);
    }
}

}

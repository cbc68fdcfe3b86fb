/*
 * Points a hand at the button of the suggested booster and has the pet speak a line when the
 * component is enabled. The tip system names the booster, and the booster's transform id leads to
 * the button.
 */
#include "match3/tutorial/BoosterTip.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/TransformLookupSystem.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "core/state/items/CountedItem.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/actions/BoosterTipSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BoosterTip);

void BoosterTip::Describe(Engine::TypeBuilder<BoosterTip>& type)
{
    type.Base<PetLine>().Field("_hand", &BoosterTip::_hand).Field("_textId", &BoosterTip::_textId);
}

void BoosterTip::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_tips, _localization, _places);
}

void BoosterTip::OnEnabled()
{
    const auto booster = _tips->GetBooster();
    const auto button = booster ? _places->FindTransform(booster->GetTransformId()) : nullptr;
    // Without a suggestion or a button nothing is shown, and the popup is not marked as shown
    // either.
    if (!button)
        return;
    _tips->SetPopupWasShown();
    // Placed before it is activated, so the hand does not appear somewhere else first.
    _hand->GetTransform().SetPosition(button->GetPosition());
    _hand->SetActive(true);
    Tell(_localization->Localize(_textId, this));
}

}

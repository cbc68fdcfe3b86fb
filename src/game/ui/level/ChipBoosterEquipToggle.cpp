/*
 * Ties a toggle to the set of equipped boosters and to the player's stock of one of them. A click
 * runs ToggleBoosterEquipped, which equips, unequips or, with none to spend, opens an offer
 * through OfferBoosters. UpdateModel brings the toggle and its sound back in line with the stock
 * and the set. The offer carries the wanted boosters along, and OnEnabled takes its own from them
 * when this popup returns.
 */
#include "game/ui/level/ChipBoosterEquipToggle.h"

#include "core/app/di/Instantiator.h"
#include "core/presentation/popups/NotEnoughBoosterPopup.h"
#include "core/presentation/popups/ShowPopupContext.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "core/state/items/InstanceContainers.h"
#include "engine/Scene.h"
#include "engine/TypeBuilder.h"
#include "engine/content/AssetStore.h"
#include "engine/ui/Toggle.h"

namespace Morvane::Game {

REGISTER_TYPE(ChipBoosterEquipToggle);

void ChipBoosterEquipToggle::Describe(Engine::TypeBuilder<ChipBoosterEquipToggle>& type)
{
    type.Field("_audioSourceActiveAppear", &ChipBoosterEquipToggle::_audioSourceActiveAppear)
        .Field("_audioSourceActiveDisappear", &ChipBoosterEquipToggle::_audioSourceActiveDisappear)
        .Field("_audioSourceLocked", &ChipBoosterEquipToggle::_audioSourceLocked)
        .Field("_notEnoughBoosterPopup", &ChipBoosterEquipToggle::_notEnoughBoosterPopup)
        .Field("_ownPopup", &ChipBoosterEquipToggle::_ownPopup)
        .Operation("OnNotEnoughPopupClosed", &ChipBoosterEquipToggle::OnNotEnoughPopupClosed)
        .Operation("OnInfiniteModeChanged", &ChipBoosterEquipToggle::OnInfiniteModeChanged);
}

void ChipBoosterEquipToggle::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_equippedBoosters, _instantiator, _items, _popupSystem);
}

void ChipBoosterEquipToggle::Init()
{
    _toggle = GetObject().Get<Engine::Toggle>();
    _soundPlayer = GetObject().Get<Core::AudioSystemPlayer>();
}

void ChipBoosterEquipToggle::OnEnabled()
{
    BaseViewPresenter::OnEnabled();
    _toggle->Changed.Add(WhileEnabled(this), &ChipBoosterEquipToggle::ToggleBoosterEquipped);
    const auto args =
        std::dynamic_pointer_cast<PopupArgs>(_popupSystem->GetPopupArgs(GetObject().GetScene()->GetPath()));
    // The erase both tests and takes: the toggle finds its booster among the wanted ones once, and
    // another enabling with the same args does not equip it again.
    if (args && std::erase(args->Wanted, GetBooster()) > 0)
        OnNotEnoughPopupClosed();
}

void ChipBoosterEquipToggle::OnNotEnoughPopupClosed()
{
    // Without this check, a player who has bought nothing would be sent straight back to the offer
    // by ToggleBoosterEquipped. _itemInstance is set in UpdateModel, which must have run before.
    if (_itemInstance->IsSpendingPossible(1))
        ToggleBoosterEquipped(true);
}

ChipBoosterEquipToggle::BoosterRef ChipBoosterEquipToggle::GetBooster() const
{
    return Engine::AssetStore::Current().Load<Match3::ChipBooster>(GetSourceModel()->GetPath());
}

/// The sound is that of the next click.
void ChipBoosterEquipToggle::UpdateModel()
{
    _itemInstance = _items->GetInstance(GetBooster());
    const bool isEquipped = _equippedBoosters->IsEquipped(GetBooster());
    // Set silently, since the toggle's Changed leads to ToggleBoosterEquipped, which calls this
    // method itself.
    _toggle->SetOnSilently(isEquipped);
    _soundPlayer->SetAudioSource(_itemInstance->GetCount() == 0 ? _audioSourceLocked
            : isEquipped                                        ? _audioSourceActiveDisappear
                                                                : _audioSourceActiveAppear);
}

void ChipBoosterEquipToggle::ToggleBoosterEquipped(bool isEquipped)
{
    if (!GetSourceModel())
        return;
    // Played before UpdateModel, which picks the sound for the click after this one.
    _soundPlayer->Play();
    const bool isMissing = isEquipped && !_itemInstance->IsSpendingPossible(1);
    if (!isEquipped)
        _equippedBoosters->Unequip(GetBooster());
    else if (!isMissing)
        _equippedBoosters->Equip(GetBooster());
    // With none to spend, nothing was equipped, so this also switches off the toggle that the
    // player has just switched on.
    UpdateModel();
    if (isMissing)
        OfferBoosters();
}

void ChipBoosterEquipToggle::OfferBoosters()
{
    auto args = std::make_shared<Core::NotEnoughBoosterPopup::Args>();
    args->ProductPack = GetSourceModel()->GetDefaultProductPack();
    args->ShowPopupOnClosed = _ownPopup;
    const auto argsOnClosed = std::make_shared<PopupArgs>();
    // With two boosters equipped and a third clicked, Wanted holds all three, so that each of
    // their toggles can choose its own again on return.
    argsOnClosed->Wanted.assign(_equippedBoosters->begin(), _equippedBoosters->end());
    argsOnClosed->Wanted.push_back(GetBooster());
    args->ArgsOnClosed = argsOnClosed;
    _instantiator->InstantiateObject<Core::ShowPopupContext>(Core::OtherPopups::Close)
        ->Show(_notEnoughBoosterPopup, std::move(args));
}

}

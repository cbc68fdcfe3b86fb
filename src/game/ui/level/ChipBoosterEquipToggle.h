#pragma once

#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/SceneReference.h"
#include "core/presentation/popups/Popup.h"
#include "core/presentation/presenters/BaseViewPresenter.h"
#include "match3/specials/boosters/EquippedChipBoosters.h"

#include <vector>

namespace Morvane::Core {
class AudioSystemPlayer;
class CountedItemInstance;
class CountedItemInstanceContainer;
class Instantiator;
class PopupSystem;
}

namespace Morvane::Engine {
class AudioSource;
class Toggle;
}

namespace Morvane::Game {

/// Lets the player take a booster into the next level. Who has none is offered some, and comes back to this popup,
/// where what he has bought is chosen.
class ChipBoosterEquipToggle final : public Core::BaseViewPresenter<Match3::ChipBooster>,
                                     public Core::IInjectable,
                                     public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<ChipBoosterEquipToggle>& type);

    // Content may wire these, too
    void OnNotEnoughPopupClosed();
    void OnInfiniteModeChanged(bool isInfinite) { ToggleBoosterEquipped(isInfinite); }

private:
    using BoosterRef = Match3::EquippedChipBoosters::BoosterRef;

    /// For the popup when it comes back after the offer.
    struct PopupArgs : Core::Popup::Args {
        std::vector<BoosterRef> Wanted;
    };

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnEnabled() override;
    void UpdateModel() override;

    void ToggleBoosterEquipped(bool isEquipped);
    void OfferBoosters();
    BoosterRef GetBooster() const;

    Engine::Ref<Engine::AudioSource> _audioSourceActiveAppear;
    Engine::Ref<Engine::AudioSource> _audioSourceActiveDisappear;
    Engine::Ref<Engine::AudioSource> _audioSourceLocked;
    Core::SceneReferenceRef _notEnoughBoosterPopup;
    Core::SceneReferenceRef _ownPopup;

    Engine::AssetRef<Match3::EquippedChipBoosters> _equippedBoosters;
    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::CountedItemInstanceContainer> _items;
    Engine::Ref<Core::PopupSystem> _popupSystem;
    Engine::Ref<Engine::Toggle> _toggle;
    Engine::Ref<Core::AudioSystemPlayer> _soundPlayer;
    Engine::Ref<Core::CountedItemInstance> _itemInstance;
};

}

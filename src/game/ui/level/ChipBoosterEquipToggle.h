#pragma once

#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/scenes/SceneReference.h"
#include "core/presentation/presenters/BaseViewPresenter.h"
#include "match3/specials/boosters/EquippedChipBoosters.h"

namespace Morvane::Core {
class AudioSystemPlayer;
class CountedItemInstance;
class CountedItemInstanceContainer;
class Instantiator;
}

namespace Morvane::Engine {
class AudioSource;
class Toggle;
}

namespace Morvane::Game {

/// Lets the player take a booster into the next level. Who has none is offered some, and comes back to this popup.
class ChipBoosterEquipToggle final : public Core::BaseViewPresenter<Match3::ChipBooster>,
                                     public Core::IInjectable,
                                     public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<ChipBoosterEquipToggle>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnEnabled() override;
    void UpdateModel() override;

    void ToggleBoosterEquipped(bool isEquipped);
    void OfferBoosters();
    Match3::EquippedChipBoosters::BoosterRef GetBooster() const;

    Engine::Ref<Engine::AudioSource> _audioSourceActiveAppear;
    Engine::Ref<Engine::AudioSource> _audioSourceActiveDisappear;
    Engine::Ref<Engine::AudioSource> _audioSourceLocked;
    Core::SceneReferenceRef _notEnoughBoosterPopup;
    Core::SceneReferenceRef _ownPopup;

    Engine::AssetRef<Match3::EquippedChipBoosters> _equippedBoosters;
    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::CountedItemInstanceContainer> _items;
    Engine::Ref<Engine::Toggle> _toggle;
    Engine::Ref<Core::AudioSystemPlayer> _soundPlayer;
    Engine::Ref<Core::CountedItemInstance> _itemInstance;
};

}

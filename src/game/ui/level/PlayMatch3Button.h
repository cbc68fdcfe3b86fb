#pragma once

#include "core/app/di/IInitable.h"
#include "core/presentation/popups/ShowPopupOnButtonClicked.h"

namespace Morvane::Core {
class PopupSystem;
class Price;
class PriceInstance;
}

namespace Morvane::Match3 {
class LevelFailureSystem;
class LevelSystem;
}

namespace Morvane::Game {

/// Opens the briefing of the next level to a player who can pay for a try. After the last one it tells him so.
class PlayMatch3Button final : public Core::ShowPopupOnButtonClicked, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<PlayMatch3Button>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnButtonClicked() override;
    /// After the offer for those who can't pay.
    void PlayIfPaid();

    Engine::AssetRef<Core::Price> _match3FailurePrice;
    Core::SceneReferenceRef _noLevelsPopup;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::PopupSystem> _popupSystem;
    Engine::Ref<Match3::LevelSystem> _levelSystem;
    Engine::Ref<Match3::LevelFailureSystem> _levelFailureSystem;
    std::shared_ptr<Core::PriceInstance> _price;
};

}

#pragma once

#include "core/presentation/presenters/BaseViewPresenter.h"
#include "core/presentation/presenters/PresenterProxy.h"
#include "core/state/items/Price.h"
#include "game/progression/quests/Quest.h"

namespace Morvane::Core {
class LocalizationSystem;
}

namespace Morvane::Game {

/// Gives the image beside it the quest's icon.
class QuestIconPresenter final : public Core::BaseViewPresenter<Quest> {
private:
    void UpdateModel() override;
};

/// Writes the quest's name into the label beside it.
class QuestNamePresenter final : public Core::BasePresenter<Quest>, public Core::IInjectable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void UpdateModel() override;

    Engine::Ref<Core::LocalizationSystem> _localizationSystem;
};

/// Hands the quest's price, if it has one, to the hub beside it.
class QuestPriceProxy final : public Core::PresenterProxy<Quest, Core::Price> {
private:
    Engine::Ref<Core::Price> GetTargetModel() const override { return GetSourceModel()->GetAsset()->GetPrice(); }
};

}

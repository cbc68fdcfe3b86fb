/*
 * A presenter whose text depends on two things, the model's description and the current
 * localization; UpdateModel serves changes of both.
 */
#pragma once

#include "core/app/di/IInjectable.h"
#include "core/presentation/presenters/BasePresenter.h"
#include "core/state/items/IDescriptionProvider.h"

namespace Morvane::Core {
class LocalizationSystem;
}

namespace Morvane::Game {

/// Writes what a thing is for into the label beside it.
class DescriptionProviderTextPresenter final : public Core::BasePresenter<Core::IDescriptionProvider>,
                                               public Core::IInjectable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnModelAttached() override;
    void UpdateModel() override;

    // Filled by InjectDependencies and used from OnModelAttached onwards.
    Engine::Ref<Core::LocalizationSystem> _localizationSystem;
};

}

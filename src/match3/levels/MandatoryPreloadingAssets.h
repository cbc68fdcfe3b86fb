#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/assets/AssetReference.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/content/Template.h"

#include <vector>

namespace Morvane::Match3 {

class LevelResourcesPreloader;

/// Has views of chips loaded before the level is shown, also those that nothing in it names yet.
class MandatoryPreloadingAssets final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<MandatoryPreloadingAssets>& type);

private:
    using References = std::vector<Core::AssetReference<Engine::Template>>;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    References _mandatoryChipPresenters;
    References _colorChipPresenters;

    Engine::Ref<LevelResourcesPreloader> _preloader;
};

}

#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/util/KeyValueList.h"
#include "engine/Asset.h"

#include <string>

namespace Morvane::Engine {
class Animator;
}

namespace Morvane::Match3 {

class ChipTagViewSettings;
class GenerationSystem;
class GeneratorComponent;
class PointsPresenter;

/// Announces which special chips a generator will bring, and moves whenever a chip comes out of it.
class BonusGeneratorPresenter final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<BonusGeneratorPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    void OnChipGenerated();
    void ShowSpecialChips();

    Engine::Ref<GeneratorComponent> _generator;
    Engine::Ref<Engine::Animator> _animator;
    std::string _generateTrigger; ///< none: it stands still
    Core::KeyValueList<int, Engine::Ref<PointsPresenter>> _pointsSet; ///< by the number of special chips

    Engine::Ref<GenerationSystem> _generationSystem;
    Engine::AssetRef<ChipTagViewSettings> _chipTagViewSettings;
};

}

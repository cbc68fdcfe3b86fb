#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Asset.h"
#include "engine/Routine.h"
#include "match3/board/chip/ChipTagLookup.h"
#include "match3/specials/ICombinationSystem.h"

#include <memory>
#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class Combination;
class CombinationProvider;

/// Runs what two chips do together in place of an ordinary swap. Its providers stand below it; the first one that
/// fits a pair has it.
class CombinationSystem final : public Core::BaseBehaviour,
                                public ICombinationSystem,
                                public Core::IInjectable,
                                public Core::IInitable {
public:
    Engine::Ref<CombinationProvider> FindCombinationProvider(
        Engine::Ref<ChipComponent> source, Engine::Ref<ChipComponent> target) const;
    /// Returns at once.
    void PerformCombination(std::shared_ptr<Combination> combination, CellComponent& from, CellComponent& to);
    Engine::Event<Combination&> CombinationStarted;

    const ChipTagLookup& GetLeadingTags() const override { return _leadingTags; }
    bool CanCombine(Engine::Ref<ChipComponent> source, Engine::Ref<ChipComponent> target) const override;
    int GetCombinationWeight(Engine::Ref<ChipComponent> source, Engine::Ref<ChipComponent> target) const override;
    void PerformCombination(
        CellComponent& from, CellComponent& to, Engine::Handler<> prepared, Engine::Handler<> completing) override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    Engine::Routine Run(
        std::shared_ptr<Combination> combination, Engine::Ref<CellComponent> from, Engine::Ref<CellComponent> to);

    Engine::Ref<Core::Instantiator> _instantiator;
    std::vector<Engine::Ref<CombinationProvider>> _combinationProviders;
    ChipTagLookup _leadingTags; ///< of each provider the first one, in their order
};

}

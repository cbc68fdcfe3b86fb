#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Asset.h"

#include <memory>
#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class CellProcessType;
class ChipComponent;
class ChipTag;
class Combination;

/// Knows one pair of kinds that do something together, and creates their combination.
class CombinationProvider : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<CombinationProvider>& type);

    /// In either order. The target may be none, where the pair allows an empty cell.
    bool IsFit(const ChipComponent& source, Engine::Ref<ChipComponent> target) const;
    /// For a pair that fits; the chip of the first kind becomes the combination's source.
    std::shared_ptr<Combination> Create(ChipComponent& source, Engine::Ref<ChipComponent> target);

    const Engine::AssetRef<ChipTag>& GetFirst() const { return _first; }
    /// How good such a move is, for hints.
    int GetCombinationWeight() const { return _combinationWeight; }
    /// Runs on both cells while the chips move.
    const Engine::AssetRef<CellProcessType>& GetCellProcessType() const { return _cellProcessType; }

    Core::Instantiator& GetInstantiator() const { return *_instantiator; }

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;

private:
    virtual std::shared_ptr<Combination> CreateInternal(ChipComponent& source, Engine::Ref<ChipComponent> target) = 0;

    bool IsFirst(const ChipComponent& chip) const;
    /// None stands for an empty cell.
    bool IsSecond(Engine::Ref<ChipComponent> chip) const;

    int _combinationWeight = 0;
    Engine::AssetRef<ChipTag> _first;
    std::vector<Engine::AssetRef<ChipTag>> _second; ///< any of them; an entry without a tag is an empty cell
    Engine::AssetRef<CellProcessType> _cellProcessType;

    Engine::Ref<Core::Instantiator> _instantiator;
};

}

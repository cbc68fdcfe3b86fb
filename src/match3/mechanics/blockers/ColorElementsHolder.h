#pragma once

#include "engine/OrderedMap.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipTag.h"
#include "match3/mechanics/blockers/PreparedStubHolder.h"

namespace Morvane::Core {
class ICustomRandom;
}

namespace Morvane::Match3 {

class ChipTagContainer;
class ChipTagToGameObjectFactory;
class ColorElementPresenter;

/// The places in a ColorElementsHolder, in the order of its chips.
enum class ColorElementLocation { UpLeft = 0, UpRight = 1, DownLeft = 2, DownRight = 3 };

/// A blocker over four cells with a coloured thing in each. A match beside it takes one of its colour, what strikes it
/// takes any. It goes with the last one.
class ColorElementsHolder final : public PreparedStubHolder {
public:
    static void Describe(Engine::TypeBuilder<ColorElementsHolder>& type);

    std::string GetUniqueName() const override { return "ColorElementsHolder"; }
    void Sync(Core::State& state) override;

private:
    struct Element {
        Engine::Ref<SingleStubChip> Stub;
        Engine::Ref<ColorElementPresenter> View;
    };
    using Elements = std::vector<Element>;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnStubsFound() override;
    bool CanPrepare(const CellComponent& cell, const Impact& impact) override;
    void OnHit(SingleStubChip& stub, const ImpactTypeRef& type) override;
    /// Its goal counts the elements.
    void OnConsumed() override { }

    void CreateElement(const ChipTag& tag, Engine::Ref<SingleStubChip> stub);
    /// The one that the impact takes; the end when there is none.
    Elements::iterator ChooseElement(const ImpactTypeRef& type, const SingleStubChip& stub);
    Elements::iterator ChooseRandomElement();
    void ShowDestroyed(const Element& element);

    std::vector<ImpactTypeRef> _cellImpactTypes; ///< take the element in the cell that they hit
    std::vector<ImpactTypeRef> _randomImpactTypes; ///< take any element, as do the kinds that inherit from them
    Engine::AssetRef<ChipTagToGameObjectFactory> _colorElementPresenter;
    Engine::Ref<Engine::SceneObject> _elementsParent;

    Engine::Ref<Core::ICustomRandom> _random;
    Engine::AssetRef<ChipTagContainer> _chipTagContainer;

    Engine::OrderedMap<std::string, Engine::AssetRef<ChipTag>> _colorElements; ///< by the name of the location
    Elements _elements; ///< those that are left, in the order of their locations
};

}

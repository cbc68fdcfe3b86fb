#pragma once

#include "match3/levels/ILevelComponentSynchronizable.h"
#include "match3/mechanics/layers/GenericPlacingArea.h"

#include <string>

namespace Morvane::Match3 {

class HiddenObjectProvider;

/// Where the level's hidden objects may lie. They lie somewhere else each time.
class HiddenObjectsPlacingArea final : public GenericPlacingArea, public ILevelComponentSynchronizable {
public:
    std::string GetUniqueName() const override { return "HiddenObjectsPlacingArea"; }
    void Sync(Core::State& state) override;
    void OnBuildingLevelSynchronized() override { }
    void OnLevelBuilt() override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    void FindElements();
    /// Tells the designer of underlays or objects that lie outside.
    void ValidatePlacement() const;

    Engine::Ref<HiddenObjectProvider> _hiddenObjects;
    Positions _hiddenObjectsPositions; ///< lower left cells
};

}

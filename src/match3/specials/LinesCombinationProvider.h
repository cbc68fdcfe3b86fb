#pragma once

#include "match3/specials/SpecialPairCombinationProvider.h"

#include <string>

namespace Morvane::Match3 {

class LineBreakingSettings;

/// Base of those whose chips clear whole rows and columns.
class LinesCombinationProvider : public SpecialPairCombinationProvider {
public:
    static void Describe(Engine::TypeBuilder<LinesCombinationProvider>& type);

    ImpactTypeRef ImpactType;
    ImpactTypeRef SelfImpactType; ///< for what lies below the chips
    Engine::AssetRef<Match3::LineBreakingSettings> LineBreakingSettings;
};

/// For a line breaker with a line breaker: one row and one column.
class LineBreakerDoubledCombinationProvider final : public LinesCombinationProvider {
private:
    std::shared_ptr<Combination> CreateInternal(ChipComponent& source, Engine::Ref<ChipComponent> target) override;
};

/// For a bomb with a line breaker: three rows and three columns.
class BombLineBreakerCombinationProvider final : public LinesCombinationProvider {
public:
    static void Describe(Engine::TypeBuilder<BombLineBreakerCombinationProvider>& type);

    Engine::Ref<Engine::SceneObject> BombLinebreakerPresenterPrefab; ///< the two chips as one
    // Its clips: the way the player has swiped, and the way the line breaker lies
    std::string HorizontalHorizontalComboAnimName = "horizontal-horizontal";
    std::string HorizontalVerticalComboAnimName = "horizontal-vertical";
    std::string VerticalHorizontalComboAnimName = "vertical-horizontal";
    std::string VerticalVerticalComboAnimName = "vertical-vertical";
    Engine::Ref<Engine::SceneObject> ComboLaunchEffectPrefab; ///< when they go off

private:
    std::shared_ptr<Combination> CreateInternal(ChipComponent& source, Engine::Ref<ChipComponent> target) override;
};

}

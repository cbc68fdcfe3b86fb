/*
 * Makes the combinations that clear lines and names their settings to the engine's type system.
 * Both providers hand themselves to what they create, so that the combination reads impact types,
 * prefabs and clip names from its provider while it runs.
 */
#include "match3/specials/LinesCombinationProvider.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/specials/LineBreakingSettings.h"
#include "match3/specials/LinesCombination.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LineBreakerDoubledCombinationProvider);
REGISTER_TYPE(BombLineBreakerCombinationProvider);

// The strings are the names by which the type system knows the fields; they are separate from the
// C++ names, so renaming a member does not change them.
void LinesCombinationProvider::Describe(Engine::TypeBuilder<LinesCombinationProvider>& type)
{
    type.Base<SpecialPairCombinationProvider>()
        .Field("_impactType", &LinesCombinationProvider::ImpactType)
        .Field("_selfImpactType", &LinesCombinationProvider::SelfImpactType)
        .Field("_lineBreakingSettings", &LinesCombinationProvider::LineBreakingSettings);
}

// The combination keeps a reference to this provider and starts its routine on it, so the provider
// must outlive it.
std::shared_ptr<Combination> LineBreakerDoubledCombinationProvider::CreateInternal(
    ChipComponent& source, Engine::Ref<ChipComponent> target)
{
    return GetInstantiator().InstantiateObject<LineBreakerDoubledCombination>(source, target, *this);
}

// The clip names have defaults in the class.
void BombLineBreakerCombinationProvider::Describe(Engine::TypeBuilder<BombLineBreakerCombinationProvider>& type)
{
    using Provider = BombLineBreakerCombinationProvider;
    type.Base<LinesCombinationProvider>()
        .Field("_bombLinebreakerPresenterPrefab", &Provider::BombLinebreakerPresenterPrefab)
        .Field("_horizontalHorizontalComboAnimName", &Provider::HorizontalHorizontalComboAnimName)
        .Field("_horizontalVerticalComboAnimName", &Provider::HorizontalVerticalComboAnimName)
        .Field("_verticalHorizontalComboAnimName", &Provider::VerticalHorizontalComboAnimName)
        .Field("_verticalVerticalComboAnimName", &Provider::VerticalVerticalComboAnimName)
        .Field("_comboLaunchEffectPrefab", &Provider::ComboLaunchEffectPrefab);
}

// Takes the narrower provider type, as the combination needs the prefabs and clip names declared
// there.
std::shared_ptr<Combination> BombLineBreakerCombinationProvider::CreateInternal(
    ChipComponent& source, Engine::Ref<ChipComponent> target)
{
    return GetInstantiator().InstantiateObject<BombLineBreakerCombination>(source, target, *this);
}

}

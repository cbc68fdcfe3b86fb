/*
 * A placing rule with one setting, a tag that decides both which chips are restricted and which
 * neighbours stand in their way.
 */
#pragma once

#include "engine/Asset.h"
#include "match3/specials/boosters/BaseChipBoosterPlacingRule.h"

namespace Morvane::Match3 {

class ChipTag;

/// Keeps chips with a tag apart from each other.
class DisallowCloseBoosterPlacingRule final : public BaseChipBoosterPlacingRule {
public:
    static void Describe(Engine::TypeBuilder<DisallowCloseBoosterPlacingRule>& type);

    bool CanBePlaced(const ChipComponent& chip, const CellComponent& cell) const override;

private:
    Engine::AssetRef<ChipTag> _chipTag;
};

}

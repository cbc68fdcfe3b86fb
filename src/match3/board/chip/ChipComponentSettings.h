#pragma once

#include "engine/Asset.h"
#include "match3/board/chip/ChipTagSet.h"
#include "match3/board/impact/ImpactTypeHashSet.h"

namespace Morvane::Engine {
class SceneObject;
}

namespace Morvane::Match3 {

/// What all chips of one kind have in common.
class ChipComponentSettings final : public Engine::Asset {
public:
    static void Describe(Engine::TypeBuilder<ChipComponentSettings>& type);

    /// By the player.
    bool IsMovable() const { return _isMovable; }
    /// By the shuffle.
    bool CanBeShuffled() const { return _canBeShuffled; }
    /// By gravity.
    bool CanFall() const { return _canFall; }
    const ImpactTypeHashSet& GetImpactTypes() const { return _impactTypes; }
    float GetBaseMoveWeight() const { return _baseMoveWeight; }
    /// When a goal needs the chip.
    float GetRequiredMoveWeight() const { return _requiredMoveWeight; }
    /// Template of the helper of goals that count such chips.
    Engine::Ref<Engine::SceneObject> GetHelper() const { return _helper; }
    const ChipTagSet& GetChipTagSet() const { return _chipTagSet; }

private:
    bool _isMovable = true;
    bool _canBeShuffled = false;
    bool _canFall = true;
    ImpactTypeHashSet _impactTypes;
    float _baseMoveWeight = 1;
    float _requiredMoveWeight = 1000;
    Engine::Ref<Engine::SceneObject> _helper;
    ChipTagSet _chipTagSet;
};

}

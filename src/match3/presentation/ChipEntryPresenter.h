#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/Vector.h"

#include <vector>

namespace Morvane::Match3 {

class CellComponent;

/// On a cell with a generator: new chips come into sight as they enter the cell, and not on the board's frame.
/// It is switched on only while chips are on their way in.
class ChipEntryPresenter final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<ChipEntryPresenter>& type);

private:
    void OnWake() override;
    void OnLateUpdate() override;
    void OnChipGenerated(CellComponent& cell);
    /// Gives whether the chip is still on its way in.
    bool Clip(const Engine::SceneObject& view) const;

    std::vector<Engine::Ref<Engine::SceneObject>> _entering;
};

}

#pragma once

#include "match3/mechanics/blockers/StubHolderPresenter.h"

namespace Morvane::Match3 {

/// The view of a BarrierChipComponent: a part over each of its cells. A hit runs through all that are left, and the
/// last one falls.
class BarrierChipPresenter final : public StubHolderPresenter {
public:
    static void Describe(Engine::TypeBuilder<BarrierChipPresenter>& type);

private:
    void OnStart() override;
    void OnImpacted(Core::Hold& impactEnd) override;
    void OnHitShown() override;
    Engine::Vector3 GetHitPosition() const override;
    Engine::Routine Fall(Engine::Ref<Engine::ClipPlayer> part) const;

    Engine::Ref<Engine::ClipPlayer> _part; ///< with the clips `jolt` and `fall`
    Engine::Ref<Engine::SceneObject> _partsParent;

    std::vector<Engine::Ref<Engine::ClipPlayer>> _parts; ///< those that stand
};

}

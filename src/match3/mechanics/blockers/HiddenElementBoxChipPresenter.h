#pragma once

#include "match3/mechanics/blockers/IProjectileSource.h"
#include "match3/mechanics/blockers/StubHolderPresenter.h"

namespace Morvane::Match3 {

/// The view of a box that may hide something, which one of its clips sets free.
class HiddenElementBoxChipPresenter final : public StubHolderPresenter, public IProjectileSource {
public:
    static void Describe(Engine::TypeBuilder<HiddenElementBoxChipPresenter>& type);

    /// Called by the clip.
    void ReleaseElement();

private:
    void OnStart() override;
    void OnHitShown() override;
    void OnEndShown() override;
    void HideElement() const;

    std::vector<Engine::Ref<Engine::SceneObject>> _contentSlots; ///< show the element; it leaves from the first one
    Engine::Ref<ProjectileComponent> _projectilePrefab;

    bool _containsElement = false;
    ViewHold _leaving; ///< the board waits for the element: it may be the last one that the level needs
};

}

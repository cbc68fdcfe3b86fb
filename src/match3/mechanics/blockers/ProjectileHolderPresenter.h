#pragma once

#include "match3/mechanics/blockers/IProjectileSource.h"
#include "match3/mechanics/blockers/StubHolderPresenter.h"

namespace Morvane::Match3 {

class ProjectileComponent;
class ProjectileHolder;

/// The view of a ProjectileHolder: it shows each thing that is left, and throws one when the clip of a hit says so.
class ProjectileHolderPresenter final : public StubHolderPresenter, public IProjectileSource {
public:
    static void Describe(Engine::TypeBuilder<ProjectileHolderPresenter>& type);

    /// Called by the clip.
    void LaunchProjectiles();

private:
    void OnStart() override;
    void OnImpacted(Core::Hold& impactEnd) override;
    void OnHitShown() override;
    const Engine::Ref<Engine::AudioSource>& GetHitSound() const override;
    Engine::Routine LiftLid() const;
    ProjectileHolder* FindProjectileHolder() const;

    std::vector<Engine::Ref<Engine::SceneObject>> _projectileIcons; ///< the last one leaves first
    Engine::Ref<Engine::SceneObject> _lid; ///< goes with its clip `open`
    Engine::Ref<ProjectileComponent> _projectilePrefab;
    Engine::Ref<Engine::AudioSource> _openSound; ///< of the first hit

    std::vector<size_t> _readyToLaunch; ///< numbers of icons
    int _initialHealth = 0;
};

}

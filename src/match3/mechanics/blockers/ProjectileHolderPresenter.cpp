#include "match3/mechanics/blockers/ProjectileHolderPresenter.h"

#include "core/app/di/Instantiator.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/PlayToEnd.h"
#include "match3/mechanics/blockers/ProjectileComponent.h"
#include "match3/mechanics/blockers/ProjectileHolder.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(ProjectileHolderPresenter);

void ProjectileHolderPresenter::Describe(Engine::TypeBuilder<ProjectileHolderPresenter>& type)
{
    type.Base<StubHolderPresenter>()
        .Field("_projectileIcons", &ProjectileHolderPresenter::_projectileIcons)
        .Field("_lid", &ProjectileHolderPresenter::_lid)
        .Field("_projectilePrefab", &ProjectileHolderPresenter::_projectilePrefab)
        .Operation("LaunchProjectiles", &ProjectileHolderPresenter::LaunchProjectiles);
}

ProjectileHolder* ProjectileHolderPresenter::FindProjectileHolder() const
{
    return dynamic_cast<ProjectileHolder*>(GetHolder().Get());
}

void ProjectileHolderPresenter::OnStart()
{
    StubHolderPresenter::OnStart();
    const auto* holder = FindProjectileHolder();
    if (!holder)
        return;
    const bool hasLid = holder->HasLid();
    if (_lid)
        _lid->SetActive(hasLid);
    const auto left = size_t(holder->GetHealth() - (hasLid ? 1 : 0));
    for (size_t i = left; i < _projectileIcons.size(); ++i)
        _projectileIcons[i]->SetActive(false);
}

void ProjectileHolderPresenter::OnImpacted(Core::Hold& impactEnd)
{
    if (const auto* holder = FindProjectileHolder(); !holder->HasLid())
        _readyToLaunch.push_back(size_t(holder->GetHealth() - 1));
    StubHolderPresenter::OnImpacted(impactEnd);
}

void ProjectileHolderPresenter::LaunchProjectiles()
{
    if (ProjectileSpawned.IsEmpty())
        return;
    for (const auto number : std::exchange(_readyToLaunch, {})) {
        if (number >= _projectileIcons.size())
            continue;
        auto& icon = *_projectileIcons[number];
        ProjectileSpawned.Raise(*GetInstantiator().Instantiate(_projectilePrefab, icon.GetTransform().GetPosition()));
        icon.SetActive(false);
    }
}

void ProjectileHolderPresenter::OnHitShown()
{
    auto* holder = FindProjectileHolder();
    if (!holder || !holder->HasLid())
        return;
    holder->TakeOffLid();
    if (_lid)
        Start(LiftLid());
}

Engine::Routine ProjectileHolderPresenter::LiftLid() const
{
    co_await Engine::PlayToEnd(_lid->Get<Engine::ClipPlayer>(), "open");
    _lid->SetActive(false);
}

}

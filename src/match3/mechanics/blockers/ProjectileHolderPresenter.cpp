/*
 * Shows what a holder still contains as icons and turns hits into projectiles. OnImpacted notes
 * which icon has to go, the clip calls LaunchProjectiles to throw what is noted, and OnHitShown
 * makes up for a clip that did not.
 */
#include "match3/mechanics/blockers/ProjectileHolderPresenter.h"

#include "core/app/di/Instantiator.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/PlayToEnd.h"
#include "engine/sound/AudioSource.h"
#include "match3/mechanics/blockers/ProjectileComponent.h"
#include "match3/mechanics/blockers/ProjectileHolder.h"

#include <algorithm>
#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(ProjectileHolderPresenter);

void ProjectileHolderPresenter::Describe(Engine::TypeBuilder<ProjectileHolderPresenter>& type)
{
    type.Base<StubHolderPresenter>()
        .Field("_projectileIcons", &ProjectileHolderPresenter::_projectileIcons)
        .Field("_lid", &ProjectileHolderPresenter::_lid)
        .Field("_projectilePrefab", &ProjectileHolderPresenter::_projectilePrefab)
        .Field("_openSound", &ProjectileHolderPresenter::_openSound)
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
    _initialHealth = holder->GetHealth();
    const bool hasLid = holder->HasLid();
    if (_lid)
        _lid->SetActive(hasLid);
    // One point of health belongs to the lid. A health of 5 with a lid leaves 4 things, so icons 0
    // to 3 stay and those from 4 on are hidden.
    const auto left = size_t(holder->GetHealth() - (hasLid ? 1 : 0));
    for (size_t i = left; i < _projectileIcons.size(); ++i)
        _projectileIcons[i]->SetActive(false);
}

void ProjectileHolderPresenter::OnImpacted(Core::Hold& impactEnd)
{
    // While the lid is on, a hit throws nothing. Otherwise a health of 3 notes icon 2.
    if (const auto* holder = FindProjectileHolder(); !holder->HasLid())
        _readyToLaunch.push_back(size_t(holder->GetHealth() - 1));
    StubHolderPresenter::OnImpacted(impactEnd);
}

void ProjectileHolderPresenter::LaunchProjectiles()
{
    // Without a listener nobody would take the projectile, so none is made.
    if (ProjectileSpawned.IsEmpty())
        return;
    // Emptied before the first event, so that a hit during the loop goes into a fresh list and not
    // into the one being walked.
    for (const auto number : std::exchange(_readyToLaunch, {})) {
        // Things without a picture of their own come out where the last one lies.
        auto& icon = *_projectileIcons[std::min(number, _projectileIcons.size() - 1)];
        ProjectileSpawned.Raise(*GetInstantiator().Instantiate(_projectilePrefab, icon.GetTransform().GetPosition()));
        // With 4 icons, number 3 hides icon 3, while number 5 borrows its place and leaves it
        // shown.
        icon.SetActive(number >= _projectileIcons.size());
    }
}

const Engine::Ref<Engine::AudioSource>& ProjectileHolderPresenter::GetHitSound() const
{
    const bool isFirst = GetHolder()->GetHealth() == _initialHealth;
    return isFirst && _openSound ? _openSound : StubHolderPresenter::GetHitSound();
}

void ProjectileHolderPresenter::OnHitShown()
{
    if (!_readyToLaunch.empty() && !ProjectileSpawned.IsEmpty()) {
        ViewHold::ReportMissingEvent(*this, "LaunchProjectiles");
        LaunchProjectiles();
    }
    auto* holder = FindProjectileHolder();
    if (!holder || !holder->HasLid())
        return;
    // Only now, after the hit was shown, so that OnImpacted still found the lid on.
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

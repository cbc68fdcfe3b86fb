/*
 * Replaces the view of a teleport's end when the gravity calls for another, and gives the new
 * view's presenter the teleport found through the parents. The same code serves both ends.
 */
#include "match3/mechanics/ways/TeleportViewSelector.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/mechanics/ways/Teleport.h"
#include "match3/mechanics/ways/TeleportOut.h"
#include "match3/mechanics/ways/TeleportPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(TeleportViewSelector);

void TeleportViewSelector::Describe(Engine::TypeBuilder<TeleportViewSelector>& type)
{
    type.Base<BaseGravityViewSelector>().Field("_teleportViews", &TeleportViewSelector::_teleportViews);
}

void TeleportViewSelector::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
}

Engine::Ref<Teleport> TeleportViewSelector::FindTeleport() const
{
    // The way in lies under the teleport itself; the way out reaches it through the marker, which
    // has no link until the level is built.
    if (const auto in = GetObject().GetInParents<Teleport>())
        return in;
    const auto out = GetObject().GetInParents<TeleportOut>();
    return out ? out->GetTeleportIn() : nullptr;
}

void TeleportViewSelector::UpdateView(Direction gravity)
{
    _instantiator->DisposeGameObject(_view);
    // The list needs a view for each gravity that the cell can have.
    _view = _instantiator->Instantiate(*_teleportViews.Get(gravity), {}, &GetObject(), Engine::Placement::KeepLocal);
    if (const auto presenter = _view->GetInChildren<TeleportPresenter>())
        presenter->SetTeleport(FindTeleport());
}

}

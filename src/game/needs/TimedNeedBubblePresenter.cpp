/*
 * Makes a need's bubble on demand and passes the queue's calls on to it. The first Present loads
 * the template and spawns the view under a container found by its id; later ones use the same view
 * again until Dispose removes it.
 */
#include "game/needs/TimedNeedBubblePresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/TransformLookupSystem.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "engine/Transform.h"
#include "game/needs/TimedNeedPresenter.h"

namespace Morvane::Game {

void TimedNeedBubblePresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _transformLookupSystem);
}

void TimedNeedBubblePresenter::Dispose()
{
    // The member is emptied as it is read, so a second call finds nothing left to dispose.
    if (const auto bubble = std::exchange(_timedNeedPresenter, nullptr))
        _instantiator->DisposeGameObject(bubble->GetObject());
}

Engine::Routine TimedNeedBubblePresenter::Present()
{
    const Engine::Ref self = this;
    if (!_timedNeedPresenter) {
        const auto load = _need->GetBubbleTemplate().LoadAsync();
        co_await Engine::Finished(load);
        // The presenter may have gone during the loading, and then its members must not be
        // touched.
        if (!self)
            co_return;
        Spawn(*load->GetAsset());
    }
    co_await _timedNeedPresenter->Present();
}

void TimedNeedBubblePresenter::Spawn(const Engine::Template& bubble)
{
    auto& parent = _transformLookupSystem->FindTransform(_need->GetBubbleContainerId())->GetObject();
    auto& view = _instantiator->Instantiate(bubble.GetRoot(), &parent, Engine::Placement::KeepLocal);
    // The view is given its need before Present can start it.
    Core::PresenterHub::Initialize(view, *_need);
    _timedNeedPresenter = view.Get<TimedNeedPresenter>();
}

void TimedNeedBubblePresenter::Hide()
{
    if (_timedNeedPresenter)
        _timedNeedPresenter->Hide();
}

}

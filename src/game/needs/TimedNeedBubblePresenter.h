/*
 * Declares the link between the queue, which decides when a bubble is shown, and the bubble's own
 * view. It can wait in the queue without a view, since its priority comes from the need.
 */
#pragma once

#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "engine/Routine.h"
#include "game/needs/PetModifierTimedNeedBase.h"

namespace Morvane::Core {
class Instantiator;
class TransformLookupSystem;
}

namespace Morvane::Game {

class TimedNeedPresenter;

/// The bubble of one need, made when it is first shown.
class TimedNeedBubblePresenter final : public Engine::Object, public Core::IInjectable, public Core::IDisposable {
public:
    explicit TimedNeedBubblePresenter(Engine::AssetRef<PetModifierTimedNeedBase> need)
        : _need(std::move(need))
    {
    }

    // The queue sorts by this when it adds the presenter.
    int GetPriority() const { return _need->GetPriority(); }

    Engine::Routine Present();
    void Hide();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override;

    void Spawn(const Engine::Template& bubble);

    Engine::AssetRef<PetModifierTimedNeedBase> _need;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::TransformLookupSystem> _transformLookupSystem;
    // Null until the first Present has spawned the view, and again after Dispose.
    Engine::Ref<TimedNeedPresenter> _timedNeedPresenter;
};

}

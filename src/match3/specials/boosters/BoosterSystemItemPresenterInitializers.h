/*
 * Passes the inventory item of a booster system to the presenter hub on the same object, whenever
 * the component is enabled. The template does the work, and each final class only picks the system
 * to resolve.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "engine/SceneObject.h"
#include "match3/specials/boosters/BoxGlovesSystem.h"
#include "match3/specials/boosters/GloveSystem.h"
#include "match3/specials/boosters/HammerSystem.h"

namespace Morvane::Match3 {

/// Gives the hub beside it the item that a booster uses up.
template <class TBoosterSystem>
class BoosterSystemItemPresenterInitializer : public Core::BaseBehaviour, public Core::IInjectable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override { container.Resolve(_boosterSystem); }
    void OnEnabled() override
    {
        // Needs the system already resolved and a hub on this object, as neither is checked here.
        GetObject().template Get<Core::PresenterHub>()->Initialize(*_boosterSystem->GetInventoryItem());
    }

    Engine::Ref<TBoosterSystem> _boosterSystem;
};

// A plain class for each system, because registration takes a concrete type and not the template.
class HammerSystemItemPresenterInitializer final : public BoosterSystemItemPresenterInitializer<HammerSystem> { };
class GloveSystemItemPresenterInitializer final : public BoosterSystemItemPresenterInitializer<GloveSystem> { };
class BoxGlovesSystemItemPresenterInitializer final : public BoosterSystemItemPresenterInitializer<BoxGlovesSystem> { };

}

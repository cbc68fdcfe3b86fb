/*
 * Binds the shared button to a concrete booster system through a template, so that a new button
 * needs just one more line and its registration.
 */
#pragma once

#include "core/app/di/DependencyContainer.h"
#include "match3/specials/boosters/BoosterButtonPresenter.h"
#include "match3/specials/boosters/BoxGlovesSystem.h"
#include "match3/specials/boosters/GloveSystem.h"
#include "match3/specials/boosters/HammerSystem.h"

namespace Morvane::Match3 {

template <class TBoosterSystem>
class BoosterButtonPresenterOf : public BoosterButtonPresenter {
private:
    void InjectDependencies(Core::DependencyContainer& container) override
    {
        /* The base resolves the instantiator that its Init needs; this override would otherwise
           leave it out. */
        BoosterButtonPresenter::InjectDependencies(container);
        container.Resolve(_boosterSystem);
    }
    BaseBoosterSystem* GetBoosterSystem() const override { return _boosterSystem.Get(); }

    /* Resolved by its concrete type, which tells the three buttons apart. */
    Engine::Ref<TBoosterSystem> _boosterSystem;
};

class HammerButtonPresenter final : public BoosterButtonPresenterOf<HammerSystem> { };
class GloveButtonPresenter final : public BoosterButtonPresenterOf<GloveSystem> { };
class BoxGlovesButtonPresenter final : public BoosterButtonPresenterOf<BoxGlovesSystem> { };

}

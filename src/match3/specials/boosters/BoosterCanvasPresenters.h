/*
 * Turns the shading receiver on a canvas off while one particular booster is enabled, and on again
 * afterwards. The template parameter picks the booster system whose EnabledChanged event drives
 * this.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/IInjectable.h"
#include "engine/SceneObject.h"
#include "match3/specials/boosters/BoxGlovesSystem.h"
#include "match3/specials/boosters/CanvasBoosterScreenShadingReceiver.h"
#include "match3/specials/boosters/GloveSystem.h"
#include "match3/specials/boosters/HammerSystem.h"

namespace Morvane::Match3 {

/// Keeps the canvas beside it out of the shade while its own booster is in the player's hand.
template <class TBoosterSystem>
class BoosterCanvasPresenter : public Core::BaseBehaviour, public Core::IInjectable {
private:
    void InjectDependencies(Core::DependencyContainer& container) override { container.Resolve(_boosterSystem); }
    // Uses the resolved system, so injection has to come before waking.
    void OnWake() override { _boosterSystem->EnabledChanged.Add(this, &BoosterCanvasPresenter::OnEnabledChanged); }

    void OnEnabledChanged(bool isEnabled)
    {
        // The flag is inverted: an enabled booster passes false, and the receiver stops working.
        // The receiver must sit on the same object, as it is used without a test.
        GetObject().template Get<CanvasBoosterScreenShadingReceiver>()->SetWorkingStatus(!isEnabled);
    }

    Engine::Ref<TBoosterSystem> _boosterSystem;
};

class HammerCanvasPresenter final : public BoosterCanvasPresenter<HammerSystem> { };
class GloveCanvasPresenter final : public BoosterCanvasPresenter<GloveSystem> { };
class BoxGlovesCanvasPresenter final : public BoosterCanvasPresenter<BoxGlovesSystem> { };

}

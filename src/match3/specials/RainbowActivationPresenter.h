/*
 * Declares the view part that plays a rainbow's activation and keeps the logic in step with it.
 * Two holds taken from the rainbow's events mark the stages: one lasts until the rays may leave,
 * the other until the closing animation is over. The rays themselves live in a separate object
 * made in Init.
 */
#pragma once

#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "engine/graphics/SortedPart.h"
#include "match3/board/views/ChipViewPart.h"
#include "match3/board/views/ViewHold.h"
#include "match3/specials/RainbowRaysPresentation.h"

#include <memory>
#include <string>

namespace Morvane::Match3 {

class CellComponent;

/// Shows a rainbow at work: it spins above the board, and a ray flies to every chip of its colour.
class RainbowActivationPresenter final : public ChipViewPart,
                                         public Core::IInjectable,
                                         public Core::IInitable,
                                         public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<RainbowActivationPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void OnWake() override;
    void Listen(ChipComponent& chip) override;

    void OnImpacting(Core::Hold& begun);
    // Reached from the animation event, from OnActivationShown when that event is missing, and
    // from Dispose, so it has to bear an empty hold.
    void OnRaysReady();
    void OnActivationShown();
    void OnSingleCellImpacting(CellComponent& target, Core::Hold& contact);
    void OnImpactCompleted(Core::Hold& finish);
    void OnEndShown();

    // These names have to match the triggers, states and event of the chip's animation, or the
    // stages are not recognised.
    std::string _activationTrigger = "OnActivation";
    std::string _activationState = "Activation";
    std::string _spawnProjectileEventName = "SpawnRays"; ///< of the animation; the rays may leave now
    std::string _activationEndTrigger = "OnActivationEnd";
    std::string _activationEndState = "ActivationEnd";

    Engine::Ref<Core::Instantiator> _instantiator;
    // Null until Init; the handlers of the rainbow's events use it without a check.
    std::shared_ptr<RainbowRaysPresentation> _rays;
    ViewHold _begun;
    ViewHold _finish;
    std::vector<Engine::SortingPush> _sorting;
};

}

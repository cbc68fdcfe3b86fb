/*
 * Declares a part of a chip's view that takes either side of a replacement by a bonus: that of the
 * chip that goes or that of the chip that comes. It answers impacts as a controller and reports as
 * a destabilizer while one of its two states lasts. Which side it plays depends on the call that
 * reaches it, so the same component serves both.
 */
#pragma once

#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/chip/IImpactController.h"
#include "match3/board/stabilization/IFieldDestabilizer.h"
#include "match3/board/views/ChipViewPart.h"
#include "match3/board/views/ViewHold.h"

#include <string>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class FieldStabilizationSystem;

/// Where a chip turns into a special one as a reward, both views show it, and the board does not settle meanwhile.
class ChipBonusReplacementPresenter final : public ChipViewPart,
                                            public IImpactController,
                                            public IFieldDestabilizer,
                                            public Core::IInjectable,
                                            public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<ChipBonusReplacementPresenter>& type);

    const ImpactPriority& GetPriority() const override { return _impactPriority; }
    Answer OnImpact(ChipComponent& chip, const ImpactTypeRef& type, Core::Hold& impactEnd) override;
    // Leaves a running animation alone. The impact's end is let go when the going state is left,
    // or when the view is switched off or disposed of.
    void Cancel() override { }
    void ForceDestroy() override { }

    // Derived from the two holds below, so there is no separate flag to keep in step with them.
    bool IsStable() const override { return !_coming && !_going; }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override;
    void OnWake() override;
    void OnSwitchedOn() override;
    void OnSwitchedOff() override;
    void Listen(ChipComponent& chip) override;
    void StopListening(ChipComponent& chip) override;

    void OnChipReplacing(const ImpactTypeRef& type);
    void OnGoingEntered() { Show(_going); }
    void OnGoingLeft();
    void OnComingEntered() { Show(_coming); }
    void OnComingLeft() { Finish(_coming); }
    void CreateEffect();
    void Show(ViewHold& animation);
    void Finish(ViewHold& animation);

    // This and the names below can be set in the content. The names given here are defaults that
    // must match the animator's parameters, states and events.
    ImpactPriority _impactPriority;
    // The view that goes
    std::string _replacingByBonusParamName = "OnReplacingByBonus";
    std::string _replacingByBonusState = "ReplacingByBonus";
    // The view that comes
    std::string _bonusReplaceParamName = "OnBonusReplace";
    std::string _bonusReplaceState = "BonusReplace";
    std::string _vfxLaunchEvent = "BonusReplacementVFXLaunch";
    // Created at the view's position when the clip reaches the launch event. It may be left unset.
    Engine::Ref<Engine::SceneObject> _effect;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<FieldStabilizationSystem> _stabilizationSystem;
    ImpactTypeRef _impactType;
    // Empty unless this view is the one that goes and its trigger was set.
    ViewHold _impactEnd;
    // While the states last
    ViewHold _going;
    ViewHold _coming;
};

}

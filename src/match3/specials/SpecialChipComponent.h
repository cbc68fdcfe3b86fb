#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/chip/IImpactController.h"

#include <memory>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class Impact;

/// Base of chips that go off. As soon as a chip's end is planned it plans its own impacts, so that a whole chain of
/// them is known before the first one arrives; it performs them when its end has come.
class SpecialChipComponent : public Core::BaseBehaviour,
                             public IImpactController,
                             public Core::IInjectable,
                             public Core::IInitable,
                             public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<SpecialChipComponent>& type);

    /// A combination that takes the chip over switches it off: the chip then does nothing by itself.
    bool IsAutoActivationEnabled() const { return _isAutoActivationEnabled; }
    void SetAutoActivationEnabled(bool isEnabled);

    const ImpactPriority& GetPriority() const final { return _impactPriority; }
    Answer OnImpact(ChipComponent& chip, const ImpactTypeRef& type, Core::Hold& impactEnd) final;
    void Cancel() final { }
    void ForceDestroy() final { }

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;

    ChipComponent& GetChip() const { return *_chip; }
    Core::Instantiator& GetInstantiator() const { return *_instantiator; }

private:
    virtual void PlanImpacts() = 0;
    virtual void CancelImpacts() = 0;
    virtual Answer PerformImpacts(Core::Hold& impactEnd) = 0;

    void OnEnabled() override { _isAutoActivationEnabled = true; }
    void OnIntoConsumptionScheduled(ChipComponent& chip, Impact& impact);
    void OnCancelled(ChipComponent& chip, Impact& impact);
    void OnRejected();
    void CancelPlan();

    ImpactPriority _impactPriority;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<ChipComponent> _chip;
    Engine::Ref<Impact> _scheduledImpact; ///< that will end the chip; it may go without being performed or cancelled
    bool _isPlanned = false;
    bool _isPlanning = false;
    bool _isAutoActivationEnabled = true;
    bool _hasGoneOff = false;
};

}

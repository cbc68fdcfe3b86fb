#pragma once

#include "core/app/di/IInjectable.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/chip/IImpactController.h"
#include "match3/board/views/ChipViewPart.h"

#include <string>

namespace Morvane::Match3 {

/// Where one chip simply takes another's place, the old view is gone at once and the new one shows that it has come.
class ImmediateReplacementPresenter final : public ChipViewPart, public IImpactController, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ImmediateReplacementPresenter>& type);

    const ImpactPriority& GetPriority() const override { return _impactPriority; }
    /// Also for chips of other views: those that a match turns into this one's chip.
    Answer OnImpact(ChipComponent& chip, const ImpactTypeRef& type, Core::Hold& impactEnd) override;
    void Cancel() override { }
    void ForceDestroy() override { }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Listen(ChipComponent& chip) override;
    void StopListening(ChipComponent& chip) override;

    void OnChipReplacing(const ImpactTypeRef& type);

    ImpactPriority _impactPriority;
    std::string _replacingParamName = "OnImmediateReplace";
    ImpactTypeRef _impactType;
};

}

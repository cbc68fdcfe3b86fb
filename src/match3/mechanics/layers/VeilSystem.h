#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/chip/IImpactController.h"
#include "match3/rules/GenerationSource.h"

#include <vector>

namespace Morvane::Match3 {

class GenerationSystem;
class VeilComponent;

/// Hands consumed chips to the veils that want them. Of those that want the same, the first takes all until it is gone.
class VeilSystem final : public Core::BaseBehaviour,
                         public Core::IInjectable,
                         public Core::IInitable,
                         public IImpactController {
public:
    static void Describe(Engine::TypeBuilder<VeilSystem>& type);

    void Register(VeilComponent& veil);
    void Unregister(VeilComponent& veil);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    const ImpactPriority& GetPriority() const override { return _impactPriority; }
    Answer OnImpact(ChipComponent& chip, const ImpactTypeRef& type, Core::Hold& impactEnd) override;
    void Cancel() override { }
    void ForceDestroy() override { }

    void OnChipGenerated(ChipComponent& chip);

    ImpactPriority _impactPriority;
    ChipGenerationHandlerOrder _chipGenerationHandlerOrder;

    Engine::Ref<GenerationSystem> _generationSystem;
    std::vector<Engine::Ref<VeilComponent>> _veils; ///< by their priority
};

}

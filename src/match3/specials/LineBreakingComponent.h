#pragma once

#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Event.h"
#include "match3/specials/LineBreakerLogic.h"
#include "match3/specials/SpecialChipComponent.h"

namespace Morvane::Match3 {

class IHapticSystem;
class ImpactSystem;

/// Clears its row or its column, with one ray to each side.
class LineBreakingComponent final : public SpecialChipComponent {
public:
    enum class LineBreakerType { Horizontal = 0, Vertical = 1 };

    /// Who shows the launch holds up the rays; who shows the flight keeps the chip until both rays are done.
    struct Launch {
        Core::Hold& PerformImpacts;
        Core::Hold& ImpactEnd;
        std::shared_ptr<LineBreakerLogic> FirstRay;
        std::shared_ptr<LineBreakerLogic> SecondRay;
    };

    static void Describe(Engine::TypeBuilder<LineBreakingComponent>& type);

    LineBreakerType GetType() const { return _type; }

    Engine::Event<const Launch&> Launching;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

    void PlanImpacts() override;
    void CancelImpacts() override;
    Answer PerformImpacts(Core::Hold& impactEnd) override;
    void PerformRays();
    void OnChipImpacted();

    LineBreakerType _type = LineBreakerType::Horizontal;
    Engine::AssetRef<LineBreakingSettings> _settings;

    Engine::Ref<ImpactSystem> _impactSystem;
    Engine::Ref<IHapticSystem> _hapticSystem;
    std::shared_ptr<LineBreakerLogic> _firstRay;
    std::shared_ptr<LineBreakerLogic> _secondRay;
    std::shared_ptr<Impact> _selfImpact; ///< for what lies below the chip
};

}

#pragma once

#include "core/app/di/Instantiator.h"
#include "match3/board/chip/IImpactController.h"
#include "match3/specials/BaseSourceChipMoveCombination.h"
#include "match3/specials/SpecialPairCombinationProvider.h"

namespace Morvane::Match3 {

/// Two special chips that do something together in place of what each does alone. Both are consumed where the player
/// has moved one onto the other.
class SpecialPairCombination : public BaseSourceChipMoveCombination, public IImpactController {
public:
    SpecialPairCombination(
        ChipComponent& source, Engine::Ref<ChipComponent> target, SpecialPairCombinationProvider& provider);

    const ImpactPriority& GetPriority() const final { return _provider.GetImpactPriority(); }
    /// When one of the two chips is hit.
    Answer OnImpact(ChipComponent& chip, const ImpactTypeRef& type, Core::Hold& impactEnd) final;
    void Cancel() final { }
    void ForceDestroy() final { }

protected:
    /// What the chips do together, planned before anything is hit.
    virtual void PlanEffect(Engine::Vector2Int center) = 0;
    virtual void CancelEffect() = 0;
    /// The source's impact has come.
    virtual Answer PerformEffect(Core::Hold& impactEnd) = 0;
    /// The other chip goes like any other unless the effect needs it.
    virtual Answer OnTargetHit(Core::Hold& /*impactEnd*/) { return Answer::Continue; }
    virtual bool IsEffectOver() const { return true; }

    /// A part of the effect, with its services.
    template <class Logic, class... Settings>
    std::shared_ptr<Logic> Create(Settings&&... settings)
    {
        auto logic = std::make_shared<Logic>(std::forward<Settings>(settings)...);
        _provider.GetInstantiator().Inject(*logic);
        return logic;
    }
    /// At the cell onto which the player has moved. Nothing without a template.
    Engine::Ref<Engine::SceneObject> ShowEffect(const Engine::Ref<Engine::SceneObject>& effect) const;
    Engine::Vector3 GetCenter() const;

private:
    Impacts ScheduleImpact() final;
    void OnBeforeImpact() final;
    void OnAfterImpact() final;
    Engine::Routine WaitForCompletion(Impacts impacts) final;

    std::shared_ptr<Impact> Consume(ChipComponent& chip) const;
    void OnSourceCancelling();
    void OnTargetCancelling(Impact& impact);

    SpecialPairCombinationProvider& _provider;
};

}

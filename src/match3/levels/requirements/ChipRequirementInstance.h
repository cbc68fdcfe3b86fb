#pragma once

#include "match3/levels/requirements/ChipRequirement.h"
#include "match3/levels/requirements/CountedRequirementInstance.h"
#include "match3/rules/GenerationSource.h"

namespace Morvane::Match3 {

class ChipComponent;
class GenerationSystem;

/// A goal about chips with a tag. It hears of every chip that comes onto the board.
class ChipRequirementInstance : public CountedRequirementInstance {
public:
    explicit ChipRequirementInstance(ChipRequirement& requirement)
        : CountedRequirementInstance(requirement)
    {
    }

    const Engine::AssetRef<ChipTag>& GetRequiredChipTag() const { return GetChipRequirement().GetRequiredChipTag(); }
    /// By the chip's own tags; chips nested in it are others.
    bool IsRequirementChip(const ChipComponent& chip) const;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;

protected:
    virtual void OnChipGenerated(ChipComponent& /*chip*/, GenerationSource /*source*/) { }

private:
    const ChipRequirement& GetChipRequirement() const
    {
        return static_cast<const ChipRequirement&>(GetBaseRequirement());
    }

    Engine::Ref<GenerationSystem> _generationSystem;
};

}

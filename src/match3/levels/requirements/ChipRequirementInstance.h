#pragma once

#include "match3/levels/requirements/ChipRequirement.h"
#include "match3/levels/requirements/CountedRequirementInstance.h"
#include "match3/rules/GenerationSource.h"

namespace Morvane::Match3 {

class ChipComponent;
class GenerationSystem;
class GridSystem;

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
    /// What the chips on the board name for their kind, or else the goal's default, and the one for what produces it.
    Engine::Ref<RequirementHelper> FindHelperChild() override;

private:
    const ChipRequirement& GetChipRequirement() const
    {
        return static_cast<const ChipRequirement&>(GetBaseRequirement());
    }

    template <class GetHelper>
    Engine::Ref<Engine::SceneObject> FindHelperTemplate(const GetHelper& getHelper) const;

    Engine::Ref<GenerationSystem> _generationSystem;
    Engine::Ref<GridSystem> _gridSystem;
};

}

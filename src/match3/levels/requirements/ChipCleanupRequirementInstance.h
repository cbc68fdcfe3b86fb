#pragma once

#include "match3/levels/requirements/ChipGoalInstance.h"

#include <unordered_set>

namespace Morvane::Match3 {

class LevelStartNotifier;

/// Counts down from the chips that are on the board. New ones come in as long as the last is not gone.
class ChipCleanupRequirementInstance final : public ChipGoalInstance {
public:
    using ChipGoalInstance::ChipGoalInstance;

    int GetRequiredCount() const override { return 0; }
    bool IsCountedDown() const override { return true; }
    bool IsReached() const override { return GetCounter() == 0; }
    bool IsReaching() const override { return !IsReached() && GetExpectedCounter() == 0; }
    /// Of the chips that were there at the start.
    float GetNormalizedProgress() const override;

    bool IsCounted(const ChipComponent& chip) const override;
    Core::Hold CountConsumedChip() override { return StartCounterChange(GetCounter() - 1); }

    void InjectDependencies(Core::DependencyContainer& container) override;

private:
    void OnChipGenerated(ChipComponent& chip, GenerationSource source) override;
    Engine::Ref<RequirementHelper> FindHelperChild() override { return nullptr; }

    std::unordered_set<Engine::Identity> _chips; ///< all that it has ever counted, whatever their tags are now
    int _requiredChipsOnStart = 0;

    Engine::Ref<LevelStartNotifier> _levelStartNotifier;
};

}

/*
 * Makes a generator known to the generation system as a bonus generator from Init to Dispose, and
 * withholds its special rules while a reward sequence is playing.
 */
#include "match3/rules/generation/BonusGeneratorComponent.h"

#include "engine/TypeBuilder.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "match3/rules/generation/IRewardSequence.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BonusGeneratorComponent);

void BonusGeneratorComponent::Init()
{
    GeneratorComponent::Init();
    _generationSystem->RegisterBonusGenerator(*this);
}

void BonusGeneratorComponent::Dispose()
{
    // Covers a disposal without a generation system, when there is nothing to unregister from.
    if (_generationSystem)
        _generationSystem->UnregisterBonusGenerator(*this);
}

const std::vector<int>& BonusGeneratorComponent::GetSpecialRules() const
{
    // Static because the method returns a reference, which has to outlive the call.
    static const std::vector<int> None;
    return _rewardSequence && _rewardSequence->IsSequencePlaying() ? None : GeneratorComponent::GetSpecialRules();
}

}

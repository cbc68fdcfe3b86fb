/*
 * Carries what running goals and limitations have in common: the game mode held from the start,
 * the helper that finds cells, and the events. Dependencies must be injected before Init, which
 * uses the controls system. Derived kinds report through OnChanging when a change begins and
 * through OnChanged when it ends.
 */
#include "match3/levels/requirements/RequirementInstance.h"

#include "core/app/controls/GameControlsSystem.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "match3/levels/requirements/RequirementHelper.h"

#include <cmath>

namespace Morvane::Match3 {

void RequirementInstance::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _gameControlsSystem);
}

void RequirementInstance::Init()
{
    if (const auto& mode = _baseRequirement->GetInitialGameMode())
        _initialGameMode = _gameControlsSystem->EnableMode(mode);
}

void RequirementInstance::Dispose()
{
    if (_helper)
        _instantiator->DisposeGameObject(_helper->GetObject());
    DisableGameMode();
}

// Scaling by 1000 before rounding keeps one decimal place: 0.3336 becomes 333.6, rounds to 334 and
// gives 33.4.
float RequirementInstance::GetProgressPercentage() const
{
    // Halves go to the even digit.
    return float(std::nearbyint(double(GetNormalizedProgress()) * 1000) / 10);
}

Engine::Ref<RequirementHelper> RequirementInstance::GetHelper()
{
    // A helper that was found is kept; as long as there is none, each call searches again.
    if (!_helper)
        _helper = FindHelper();
    return _helper;
}

Engine::Ref<RequirementHelper> RequirementInstance::FindHelper()
{
    // The kind's own helper goes first, and the prefab is instantiated only when that one is
    // missing.
    auto helper = FindHelperChild();
    if (const auto& prefab = _baseRequirement->GetDefaultHelper(); !helper && prefab)
        helper = _instantiator->Instantiate(*prefab).Get<RequirementHelper>();
    if (!helper)
        return nullptr;
    // The helper learns its goal and its weight before its criterion is registered, since the
    // weight counts from then on.
    helper->Initialize(*_baseRequirement);
    helper->SetRequirementWeight(1); // for the whole goal
    helper->RegisterWeightCriterion();
    return helper;
}

void RequirementInstance::OnChanging()
{
    if (IsReaching())
        Reaching.Raise(*this);
}

void RequirementInstance::OnChanged(Requirement::ModificationType type)
{
    // IsReached is asked only after the listeners of Changed have run, so what they do to the
    // count decides whether Reached follows.
    Changed.Raise(type);
    if (IsReached())
        Reached.Raise(*this);
}

}

/*
 * Connects a line breaker's launch to the missiles that show it. Init creates the
 * LineMissilesPresentation, Listen subscribes to the chip's breaker, and OnLaunching hands over
 * both rays together with the two holds that keep back the rays and the chip's end.
 */
#include "match3/specials/LineBreakingPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/levels/completion/reward/LevelRewardPresenter.h"
#include "match3/specials/LineBreakingSettings.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LineBreakingPresenter);

void LineBreakingPresenter::Describe(Engine::TypeBuilder<LineBreakingPresenter>& type)
{
    type.Field("_settings", &LineBreakingPresenter::_settings);
}

void LineBreakingPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _levelRewardPresenter);
}

void LineBreakingPresenter::Init()
{
    _missiles = std::make_shared<LineMissilesPresentation>(_settings);
    _instantiator->Inject(*_missiles);
    if (_levelRewardPresenter)
        _levelRewardPresenter->OnRewardSequenceSkipped.Add(this, &LineBreakingPresenter::ForceDestroy);
}

// Clear also releases the holds, so the board does not go on waiting for a view that is gone.
void LineBreakingPresenter::Dispose() { _missiles->Clear(); }

void LineBreakingPresenter::ForceDestroy()
{
    // A breaker that has not gone off keeps its view when the reward sequence is skipped.
    if (_isLaunched)
        _instantiator->DisposeGameObject(GetObject());
}

void LineBreakingPresenter::Listen(ChipComponent& chip)
{
    if (const auto breaker = chip.GetObject().Get<LineBreakingComponent>())
        breaker->Launching.Add(WhileFollowing(this), &LineBreakingPresenter::OnLaunching);
}

void LineBreakingPresenter::OnLaunching(const LineBreakingComponent::Launch& launch)
{
    _isLaunched = true;
    // Both missiles get the same start position; the offset for each direction is added when they
    // are created.
    const auto position = GetTransform().GetPosition();
    Start(_missiles->Launch({ { launch.FirstRay, position }, { launch.SecondRay, position } },
        ViewHold(*this, launch.PerformImpacts), ViewHold(*this, launch.ImpactEnd)));
}

}

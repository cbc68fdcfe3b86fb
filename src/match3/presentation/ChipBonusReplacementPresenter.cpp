#include "match3/presentation/ChipBonusReplacementPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/impact/ImpactType.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/presentation/ChipPresenter.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(ChipBonusReplacementPresenter);

void ChipBonusReplacementPresenter::Describe(Engine::TypeBuilder<ChipBonusReplacementPresenter>& type)
{
    type.Field("_impactPriority", &ChipBonusReplacementPresenter::_impactPriority)
        .Field("_replacingByBonusParamName", &ChipBonusReplacementPresenter::_replacingByBonusParamName)
        .Field("_replacingByBonusState", &ChipBonusReplacementPresenter::_replacingByBonusState)
        .Field("_bonusReplaceParamName", &ChipBonusReplacementPresenter::_bonusReplaceParamName)
        .Field("_bonusReplaceState", &ChipBonusReplacementPresenter::_bonusReplaceState)
        .Field("_vfxLaunchEvent", &ChipBonusReplacementPresenter::_vfxLaunchEvent)
        .Field("_effect", &ChipBonusReplacementPresenter::_effect);
}

void ChipBonusReplacementPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    _instantiator = container.Resolve<Core::Instantiator>();
    _stabilizationSystem = container.Resolve<FieldStabilizationSystem>();
    _impactType = container.Resolve<ImpactType>(Match3Ids::ChipBonusReplace);
}

void ChipBonusReplacementPresenter::Dispose()
{
    _isAnimationPlaying = false;
    ReleaseImpact();
}

void ChipBonusReplacementPresenter::OnWake()
{
    using This = ChipBonusReplacementPresenter;
    const auto view = GetObject().Get<ChipPresenter>();
    for (const auto& state : { _replacingByBonusState, _bonusReplaceState }) {
        view->AddAnimationStateEnterHandler(state, { this, &This::OnAnimationEntered });
        view->AddAnimationStateExitHandler(state, { this, &This::OnAnimationLeft });
    }
    view->AddAnimationEventHandler(_vfxLaunchEvent, { this, &This::CreateEffect });
}

void ChipBonusReplacementPresenter::OnSwitchedOn() { _stabilizationSystem->AddDestabilizer(*this); }

/// A view that has been switched off never leaves the state it was in.
void ChipBonusReplacementPresenter::OnSwitchedOff()
{
    OnAnimationLeft();
    _stabilizationSystem->RemoveDestabilizer(*this);
}

void ChipBonusReplacementPresenter::Listen(ChipComponent& chip)
{
    chip.ChipReplacing.Add(this, &ChipBonusReplacementPresenter::OnChipReplacing);
    chip.Impacts.AddController(*this);
}

void ChipBonusReplacementPresenter::StopListening(ChipComponent& chip)
{
    chip.Impacts.RemoveController(*this);
    chip.ChipReplacing.Remove(this, &ChipBonusReplacementPresenter::OnChipReplacing);
}

void ChipBonusReplacementPresenter::OnChipReplacing(const ImpactTypeRef& type)
{
    if (type == _impactType)
        GetPresenter().SetTrigger(_bonusReplaceParamName);
}

IImpactController::Answer ChipBonusReplacementPresenter::OnImpact(
    ChipComponent&, const ImpactTypeRef& type, Core::Hold& impactEnd)
{
    if (type != _impactType)
        return Answer::Continue;
    if (GetPresenter().SetTrigger(_replacingByBonusParamName))
        _impactEnd = impactEnd.Lock();
    return Answer::Exclusive;
}

void ChipBonusReplacementPresenter::OnAnimationLeft()
{
    SetAnimationPlaying(false);
    ReleaseImpact();
}

void ChipBonusReplacementPresenter::SetAnimationPlaying(bool isPlaying)
{
    if (std::exchange(_isAnimationPlaying, isPlaying) != isPlaying)
        isPlaying ? TellDestabilized() : TellStabilized();
}

void ChipBonusReplacementPresenter::ReleaseImpact()
{
    if (auto end = std::exchange(_impactEnd, {}))
        end.Release();
}

void ChipBonusReplacementPresenter::CreateEffect()
{
    if (_effect)
        _instantiator->Instantiate(*_effect, GetTransform().GetPosition());
}

}

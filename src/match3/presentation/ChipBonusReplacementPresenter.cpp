/*
 * Plays the two halves of a replacement by a bonus: the old chip's view reacts to the impact, the
 * new one's to ChipReplacing. Both do no more than set an animator trigger. The animator's
 * entering and leaving of the named states then drives Show and Finish, which keep the board
 * unstable in between. The impact's end is held from the trigger until the going state is left.
 */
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
    container.Resolve(_instantiator, _stabilizationSystem);
    _impactType = container.Resolve<ImpactType>(Match3Ids::ChipBonusReplace);
}

void ChipBonusReplacementPresenter::Dispose()
{
    // Emptied without Finish, so the stabilization system isn't told. It comes before the release
    // below, so whatever that sets off already finds this view stable.
    _going = {};
    _coming = {};
    _impactEnd.Release();
}

void ChipBonusReplacementPresenter::OnWake()
{
    using This = ChipBonusReplacementPresenter;
    const auto view = GetObject().Get<ChipPresenter>();
    // The states belong to the chip's animator, so their names must match those in the content.
    view->AddAnimationStateEnterHandler(_replacingByBonusState, { this, &This::OnGoingEntered });
    view->AddAnimationStateExitHandler(_replacingByBonusState, { this, &This::OnGoingLeft });
    view->AddAnimationStateEnterHandler(_bonusReplaceState, { this, &This::OnComingEntered });
    view->AddAnimationStateExitHandler(_bonusReplaceState, { this, &This::OnComingLeft });
    view->AddAnimationEventHandler(_vfxLaunchEvent, { this, &This::CreateEffect });
}

void ChipBonusReplacementPresenter::OnSwitchedOn() { _stabilizationSystem->AddDestabilizer(*this); }

/// A view that has been switched off never leaves the state it was in.
void ChipBonusReplacementPresenter::OnSwitchedOff()
{
    // Has to come before the removal below, so that an animation cut short is still reported as
    // over.
    OnGoingLeft();
    OnComingLeft();
    _stabilizationSystem->RemoveDestabilizer(*this);
}

void ChipBonusReplacementPresenter::Listen(ChipComponent& chip)
{
    chip.ChipReplacing.Add(WhileFollowing(this), &ChipBonusReplacementPresenter::OnChipReplacing);
    chip.Impacts.AddController(*this);
}

void ChipBonusReplacementPresenter::StopListening(ChipComponent& chip) { chip.Impacts.RemoveController(*this); }

void ChipBonusReplacementPresenter::OnChipReplacing(const ImpactTypeRef& type)
{
    if (type == _impactType)
        GetPresenter().SetTrigger(_bonusReplaceParamName);
}

IImpactController::Answer ChipBonusReplacementPresenter::OnImpact(
    ChipComponent&, const ImpactTypeRef& type, Core::Hold& impactEnd)
{
    // Other impacts are left to the remaining controllers.
    if (type != _impactType)
        return Answer::Continue;
    // The end is kept only if the trigger was set. Otherwise no state would follow whose exit
    // could release it, and the impact doesn't wait for this view.
    if (GetPresenter().SetTrigger(_replacingByBonusParamName))
        _impactEnd = ViewHold(*this, impactEnd);
    return Answer::Exclusive;
}

void ChipBonusReplacementPresenter::OnGoingLeft()
{
    // The animation is reported as over before the impact may end.
    Finish(_going);
    _impactEnd.Release();
}

/// The board may not settle meanwhile.
void ChipBonusReplacementPresenter::Show(ViewHold& animation)
{
    // Taken before the hold is set, so that a second animation that overlaps the first doesn't
    // report the board as destabilized again.
    const bool wasStable = IsStable();
    // The deferred call is empty: the hold does nothing when it ends and serves as the mark that
    // IsStable reads.
    animation = ViewHold(*this, Core::Defer([] { }));
    if (wasStable)
        TellDestabilized();
}

void ChipBonusReplacementPresenter::Finish(ViewHold& animation)
{
    // Leaving a state that was not being shown, as when the view is switched off at rest, must not
    // report anything.
    if (IsStable())
        return;
    animation.Release();
    // While the other animation lasts, the view remains unstable. With both running, the first to
    // finish tells nothing and the second tells it.
    if (IsStable())
        TellStabilized();
}

void ChipBonusReplacementPresenter::CreateEffect()
{
    if (_effect)
        _instantiator->Instantiate(*_effect, GetTransform().GetPosition());
}

}

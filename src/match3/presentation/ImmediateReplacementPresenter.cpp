/*
 * Handles the impact type under Match3Ids::ChipReplace from two sides. As an impact controller it
 * hides the view of the chip that is hit; as a listener to ChipReplacing it sets a trigger on its
 * own presenter. Listen sets up both for a chip, and StopListening takes the controller out again.
 */
#include "match3/presentation/ImmediateReplacementPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/Match3Ids.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/board/impact/ImpactType.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ImmediateReplacementPresenter);

void ImmediateReplacementPresenter::Describe(Engine::TypeBuilder<ImmediateReplacementPresenter>& type)
{
    type.Field("_impactPriority", &ImmediateReplacementPresenter::_impactPriority)
        .Field("_replacingParamName", &ImmediateReplacementPresenter::_replacingParamName);
}

void ImmediateReplacementPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    _impactType = container.Resolve<ImpactType>(Match3Ids::ChipReplace);
}

void ImmediateReplacementPresenter::Listen(ChipComponent& chip)
{
    chip.ChipReplacing.Add(WhileFollowing(this), &ImmediateReplacementPresenter::OnChipReplacing);
    chip.Impacts.AddController(*this);
}

void ImmediateReplacementPresenter::StopListening(ChipComponent& chip) { chip.Impacts.RemoveController(*this); }

void ImmediateReplacementPresenter::OnChipReplacing(const ImpactTypeRef& type)
{
    // Accepts decides here, whereas OnImpact compares the two references directly.
    if (_impactType->Accepts(*type))
        GetPresenter().SetTrigger(_replacingParamName);
}

IImpactController::Answer ImmediateReplacementPresenter::OnImpact(
    ChipComponent& chip, const ImpactTypeRef& type, Core::Hold&)
{
    if (type != _impactType)
        return Answer::Continue;
    // A chip may have no view to hide; the answer is Exclusive all the same. The hold is left
    // unused, so nothing here delays the end of the impact.
    if (const auto view = chip.GetPresenter())
        view->GetViewObject().SetActive(false);
    return Answer::Exclusive;
}

}

/*
 * Keeps the view of a chip inside a container in step with the container. When the child changes,
 * its view is switched on or off by whether the container lets it be seen. Appearing and impacts
 * of the container are passed on to that view, which is looked up afresh at each use, as the child
 * may have changed or have no view.
 */
#include "match3/presentation/ChipContainerPresenter.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/ChipContainerComponent.h"
#include "match3/presentation/ChipPresenter.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipContainerPresenter);

namespace {

    constexpr const char* InitialTypeParameter = "InitialType";
    constexpr float CameOutOfContainer = 1;

    Engine::Ref<ChipPresenter> FindView(const Engine::Ref<ChipComponent>& chip)
    {
        const auto view = chip ? chip->GetPresenter() : nullptr;
        // Gives none for a missing chip, for a chip without a presenter, and for a presenter whose
        // object has no ChipPresenter.
        return view ? view->GetViewObject().Get<ChipPresenter>() : nullptr;
    }

    bool IsShownInHierarchy(const ChipComponent& container)
    {
        return container.GetContainer() && container.GetContainer()->IsContainingChipVisibleInHierarchy();
    }

}

void ChipContainerPresenter::Describe(Engine::TypeBuilder<ChipContainerPresenter>& type)
{
    type.Field("_impactPriority", &ChipContainerPresenter::_impactPriority);
}

void ChipContainerPresenter::OnSwitchedOn()
{
    GetObject().Get<ChipPresenter>()->Appearing.Add(WhileEnabled(this), &ChipContainerPresenter::OnAppearing);
}

void ChipContainerPresenter::Listen(ChipComponent& chip)
{
    chip.Impacts.AddController(*this);
    chip.ChildChanged.Add(WhileFollowing(this), &ChipContainerPresenter::OnChildChanged);
    // The chip may already hold a child when the view starts to follow it, and no event tells of
    // that. With no previous child, just the second half does its work.
    OnChildChanged(chip, nullptr, chip.GetChild());
}

void ChipContainerPresenter::StopListening(ChipComponent& chip) { chip.Impacts.RemoveController(*this); }

Engine::Ref<ChipPresenter> ChipContainerPresenter::GetChildView() const
{
    return GetChip() ? FindView(GetChip()->GetChild()) : nullptr;
}

void ChipContainerPresenter::OnChildChanged(
    ChipComponent&, Engine::Ref<ChipComponent> previous, Engine::Ref<ChipComponent> now)
{
    if (const auto view = FindView(previous))
        view->GetObject().SetActive(!previous->GetContainer() || previous->IsChildVisible());
    // A child that was taken out, or has no view, needs no attaching.
    if (!FindView(now))
        return;
    // The hold is let go here after the listeners have been called, so the child's view isn't
    // switched before they have heard of it.
    auto attached = Core::Defer(this, &ChipContainerPresenter::OnChildAttached);
    ChildAttaching.Raise(attached);
    attached.Release();
}

/// A hidden view can't show the end of a chip that is being hit.
void ChipContainerPresenter::OnChildAttached()
{
    // Looked up again, because the child may have changed since the hold was made.
    if (const auto view = GetChildView())
        view->GetObject().SetActive(GetChip()->IsChildVisible() || GetChip()->Impacts.WillBeConsumed() ||
            GetChip()->GetChild()->Impacts.IsInProgress());
}

void ChipContainerPresenter::OnAppearing(bool isForced)
{
    const auto view = GetChildView();
    // A child that can't be seen stays still unless the appearing is forced.
    if (view && (isForced || IsShownInHierarchy(*GetChip())))
        view->Appear(false);
}

IImpactController::Answer ChipContainerPresenter::OnImpact(
    ChipComponent& chip, const ImpactTypeRef&, Core::Hold& impactEnd)
{
    const auto view = FindView(chip.GetChild());
    if (!view)
        return Answer::Continue;
    // While the child can be seen, its view reacts to the hit and gets the impact's end. If it was
    // hidden and the container is used up, it comes into view instead.
    if (IsShownInHierarchy(chip)) {
        view->OnContainerImpacting(impactEnd);
    } else if (chip.Impacts.IsConsumed()) {
        view->GetObject().SetActive(true);
        // Set before Appear, so that the animator already knows where the chip came from when the
        // appearing starts.
        view->SetFloat(InitialTypeParameter, CameOutOfContainer);
        view->Appear(true);
    }
    // The child's view goes along with the impact but doesn't claim it, so other controllers have
    // their turn.
    return Answer::Continue;
}

void ChipContainerPresenter::Cancel()
{
    if (const auto view = GetChildView())
        view->FinishContainerImpact();
}

}

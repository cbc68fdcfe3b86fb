/*
 * Plays the growth of a new chip on that chip's own view. The system raises Spreading before it
 * puts the covered chip into the new one, so the flag is already set when the container reports
 * the attachment and a hold can be taken on it. The end of the clip, or being disabled halfway,
 * brings the normal view back and releases the hold.
 */
#include "match3/mechanics/ways/SpreadingPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/PlayToEnd.h"
#include "engine/sound/AudioSource.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/mechanics/ways/SpreadingSystem.h"
#include "match3/presentation/ChipContainerPresenter.h"
#include "match3/rules/feedback/Match3Sounds.h"

namespace Morvane::Match3 {

REGISTER_TYPE(SpreadingPresenter);

void SpreadingPresenter::Describe(Engine::TypeBuilder<SpreadingPresenter>& type)
{
    type.Field("_view", &SpreadingPresenter::_view)
        .Field("_spreadingAnimation", &SpreadingPresenter::_spreadingAnimation)
        .Field("_spreadingSound", &SpreadingPresenter::_spreadingSound);
}

void SpreadingPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_spreadingSystem, _sounds);
}

void SpreadingPresenter::OnEnabled()
{
    _spreadingSystem->Spreading.Add(WhileEnabled(this), &SpreadingPresenter::OnSpreading);
    GetObject().Get<ChipContainerPresenter>()->ChildAttaching.Add(
        WhileEnabled(this), &SpreadingPresenter::OnChildAttaching);
}

void SpreadingPresenter::OnDisabled()
{
    // A growth cut short must not leave the view hidden and the hold taken.
    if (_isSpreading)
        ShowView();
}

void SpreadingPresenter::OnSpreading(ChipComponent& spreading, ChipComponent& spreader, ChipComponent& covered)
{
    // The event is raised for any growth; only the new chip's presenter goes on.
    if (GetObject().Get<IChipPresenter>()->GetChip() != &spreading)
        return;
    _isSpreading = true;
    // Points from the covered chip to the spreader. With the spreader straight above, nothing
    // turns; with it on the left, the clip makes a quarter turn.
    const auto way = spreader.GetTransform().GetPosition() - covered.GetTransform().GetPosition();
    _spreadingAnimation->GetTransform().SetRotation(Engine::Quaternion::Between({ 0, 1, 0 }, way.Flat()));
    _view->SetActive(false);
    _sounds->Play(_spreadingSound);
    Start(Grow());
}

void SpreadingPresenter::OnChildAttaching(Core::Hold& attached)
{
    if (_isSpreading)
        _childAttaching = ViewHold(*this, attached);
}

Engine::Routine SpreadingPresenter::Grow()
{
    _spreadingAnimation->GetObject().SetActive(true);
    co_await Engine::PlayToEnd(_spreadingAnimation, _spreadingAnimation->GetClip());
    ShowView();
}

void SpreadingPresenter::ShowView()
{
    _isSpreading = false;
    _spreadingAnimation->GetObject().SetActive(false);
    _view->SetActive(true);
    // Last, when the grown chip already shows in place of the covered one.
    _childAttaching.Release();
}

}

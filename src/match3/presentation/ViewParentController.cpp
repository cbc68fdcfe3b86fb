/*
 * Moves a part of a chip's view under the view target of the controller on the parent object.
 * Attaching a view brings the sources and the target and enables the component; enabling, starting
 * and a change of parent each try the move.
 */
#include "match3/presentation/ViewParentController.h"

#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/chip/IChipPresenter.h"
#include "match3/presentation/ViewParentSettingsProvider.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(ViewParentController);

void ViewParentController::Describe(Engine::TypeBuilder<ViewParentController>& type)
{
    type.Field("_waitForStart", &ViewParentController::_waitForStart);
}

void ViewParentController::OnViewAttached(IChipPresenter& view)
{
    if (const auto settings = view.GetViewObject().Get<ViewParentSettingsProvider>()) {
        _viewSources = settings->GetViewSources();
        _viewTarget = settings->GetViewTarget();
    }
    // Comes last because enabling runs Update, which needs the sources and the target.
    SetEnabled(true);
}

void ViewParentController::OnViewDetached(IChipPresenter&)
{
    _viewSources.clear();
    SetEnabled(false);
}

void ViewParentController::Dispose()
{
    _viewSources.clear();
    _viewTarget = nullptr;
}

void ViewParentController::OnStart()
{
    _isStarted = true;
    Update();
}

void ViewParentController::CheckParentingBeforeMove()
{
    // Unlike Update this does not wait for OnStart. Once a move has succeeded it does nothing
    // more.
    if (_viewTarget && IsActiveAndEnabled() && !_isUpdatedOnce)
        MoveToParentView();
}

void ViewParentController::Update()
{
    if (_viewTarget && IsActiveAndEnabled() && (!_waitForStart || _isStarted))
        MoveToParentView();
}

void ViewParentController::MoveToParentView()
{
    const auto* parent = GetObject().GetParent();
    const auto outer = parent ? parent->Get<ViewParentController>() : nullptr;
    // Later sources are stand-bys: they are tried only when those before them are empty.
    const auto source = std::ranges::find_if(_viewSources, [](const auto& each) { return bool(each); });
    if (!outer || !outer->_viewTarget || source == _viewSources.end())
        return;
    // The local scale is put back after the change of parent, so the part is sized along with the
    // outer view.
    const auto scale = (*source)->GetLocalScale();
    (*source)->GetObject().SetParent(&outer->_viewTarget->GetObject());
    (*source)->SetLocalScale(scale);
    _isUpdatedOnce = true;
}

}

/*
 * Fades an image between two colours and tells registered receivers when a shade begins and when
 * it has gone. Showing and hiding both run through one tween, so a new call replaces the one in
 * progress. The sorter of the grid presenters is switched off when either starts and comes back on
 * only after a hide has run to its end.
 */
#include "match3/specials/boosters/BoosterScreenShadingPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/canvas/CanvasSorter.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/ui/Image.h"
#include "match3/presentation/GridPresentersSorter.h"
#include "match3/specials/boosters/ICanvasBoosterScreenShadingReceiver.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BoosterScreenShadingPresenter);

void BoosterScreenShadingPresenter::Describe(Engine::TypeBuilder<BoosterScreenShadingPresenter>& type)
{
    type.Field("_initialColor", &BoosterScreenShadingPresenter::_initialColor)
        .Field("_inModeColor", &BoosterScreenShadingPresenter::_inModeColor)
        .Field("_mixDuration", &BoosterScreenShadingPresenter::_mixDuration);
}

void BoosterScreenShadingPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_gridPresentersSorter);
}

Core::Token BoosterScreenShadingPresenter::RegisterShadingReceiver(ICanvasBoosterScreenShadingReceiver& receiver)
{
    // Taken out before it is added, so a receiver that registers twice is still told once. The
    // token checks that the presenter is still there, since it may outlive it.
    const Engine::Ref registered(receiver);
    std::erase(_receivers, registered);
    _receivers.push_back(registered);
    return Core::Token([shading = Engine::Ref(this), registered] {
        if (shading)
            std::erase(shading->_receivers, registered);
    });
}

int BoosterScreenShadingPresenter::GetSortingLayer() const
{
    return GetObject().Get<Core::CanvasSorter>()->GetSortingLayer();
}

Engine::Image& BoosterScreenShadingPresenter::GetImage() const { return *GetObject().GetInChildren<Engine::Image>(); }

template <class Call>
void BoosterScreenShadingPresenter::TellReceivers(const Call& call) const
{
    // Goes over a copy, so a receiver may register or leave while it is being told.
    for (const auto& receiver : std::vector(_receivers))
        if (receiver)
            call(*receiver);
}

void BoosterScreenShadingPresenter::PlayShowAnimation()
{
    // During a hide that still runs the receivers have not been told of an end, so they must not
    // hear of a second start: they would take the shade's layer for their own.
    if (!IsAnimating())
        TellReceivers([](auto& receiver) { receiver.OnShadingShowing(); });
    GetObject().SetActive(true);
    Play(true);
}

void BoosterScreenShadingPresenter::PlayHideAnimation() { Play(false); }

void BoosterScreenShadingPresenter::Play(bool isShown)
{
    _coloring.Cancel();
    _isShown = isShown;
    _startColor = isShown ? _initialColor : GetImage().GetColor();
    _targetColor = isShown ? _inModeColor : _initialColor;
    _gridPresentersSorter->SetEnabled(false);
    // With a duration of 0.5, a show broken off at ratio 0.4 has run for 0.2 seconds, and the hide
    // after it takes 0.5 * 0.4 = 0.2 as well.
    _coloring = Engine::Tweens::Change(
        *this, 0.f, 1.f, _mixDuration * _lastRatio, { this, &BoosterScreenShadingPresenter::OnStep })
                    .WhenCompleted({ this, &BoosterScreenShadingPresenter::OnFinished });
    GetImage().SetColor(_startColor);
    GetImage().SetTouchable(isShown); // what comes out of the shade can be used at once
}

void BoosterScreenShadingPresenter::OnStep(float ratio)
{
    _lastRatio = ratio;
    GetImage().SetColor(_startColor + (_targetColor - _startColor) * ratio);
}

void BoosterScreenShadingPresenter::OnFinished()
{
    // A finished show leaves the object active and the sorter off; both last until the hide is
    // over.
    if (_isShown)
        return;
    TellReceivers([](auto& receiver) { receiver.OnShadingHidden(); });
    GetObject().SetActive(false);
    _gridPresentersSorter->SetEnabled(true);
}

}

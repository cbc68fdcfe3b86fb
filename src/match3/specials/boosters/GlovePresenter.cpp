/*
 * Turns the two events of the glove system into one routine that shows a swap. OnSwapStarted
 * creates the glove at the first cell and hands both holds to ShowSwap. That plays the capture,
 * releases the start hold so that the chips can move, waits for OnSwapFinished, plays the drop and
 * releases the end hold.
 */
#include "match3/specials/boosters/GlovePresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/specials/boosters/GloveAnimationPresenter.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(GlovePresenter);

void GlovePresenter::Describe(Engine::TypeBuilder<GlovePresenter>& type)
{
    type.Base<BoosterPresenter>().Field("_gloveAnimationPrefab", &GlovePresenter::_gloveAnimationPrefab);
}

void GlovePresenter::InjectDependencies(Core::DependencyContainer& container)
{
    BoosterPresenter::InjectDependencies(container);
    container.Resolve(_gloveSystem);
}

void GlovePresenter::Init()
{
    BoosterPresenter::Init();
    _gloveSystem->SwapStarted.Add(this, &GlovePresenter::OnSwapStarted);
    _gloveSystem->SwapFinished.Add(this, &GlovePresenter::OnSwapFinished);
}

void GlovePresenter::OnSwapStarted(CellComponent& from, CellComponent& to, Core::Hold& start, Core::Hold& end)
{
    // Reset before the routine starts, or the flag left by the previous swap would end its wait at
    // once.
    _hasChipArrived = false;
    _gloveAnimation =
        GetInstantiator()->Instantiate(_gloveAnimationPrefab, from.GetTransform().GetPosition(), &from.GetObject());
    Start(ShowSwap(to, ViewHold(*this, start), ViewHold(*this, end)));
}

Engine::Routine GlovePresenter::ShowSwap(Engine::Ref<CellComponent> to, ViewHold start, ViewHold end)
{
    co_await _gloveAnimation->PlayCaptureAnimation();
    start.Release();
    _gloveAnimation->PlayIdleAnimation(*to);
    co_await Engine::Until([this] { return _hasChipArrived; });
    co_await _gloveAnimation->PlayDropAnimation();
    // The exchange empties the field before FinishAnimation runs, so IsAnimationPlaying already
    // answers false there.
    GetInstantiator()->DisposeGameObject(std::exchange(_gloveAnimation, nullptr)->GetObject());
    FinishAnimation();
    // Comes last because the system refuses another swap while this hold is held, and a new swap
    // would overwrite _gloveAnimation.
    end.Release();
}

}

/*
 * Moves a canvas to the sorting layer of the shade when it begins to show and back when it has
 * gone. The saved layer also serves as the mark that the canvas has been moved.
 */
#include "match3/specials/boosters/CanvasBoosterScreenShadingReceiver.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/canvas/CanvasSorter.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/specials/boosters/BoosterScreenShadingPresenter.h"

#include <utility>

namespace Morvane::Match3 {

REGISTER_TYPE(CanvasBoosterScreenShadingReceiver);

void CanvasBoosterScreenShadingReceiver::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_shadingPresenter);
    _canvasSorter = GetObject().Get<Core::CanvasSorter>();
}

void CanvasBoosterScreenShadingReceiver::Init() { _registration = _shadingPresenter->RegisterShadingReceiver(*this); }

void CanvasBoosterScreenShadingReceiver::Dispose()
{
    _registration.Release();
    _ownSortingLayer.reset();
}

void CanvasBoosterScreenShadingReceiver::OnShadingShowing()
{
    if (!_isWorking)
        return;
    // Saved before it is overwritten: a canvas on layer 5 under a shade on layer 2 goes to 2 and
    // later back to 5.
    _ownSortingLayer = _canvasSorter->GetSortingLayer();
    _canvasSorter->SetSortingLayer(_shadingPresenter->GetSortingLayer());
}

void CanvasBoosterScreenShadingReceiver::OnShadingHidden()
{
    if (_isWorking)
        Restore();
}

/// One that is switched off in the shade will not hear of its end.
void CanvasBoosterScreenShadingReceiver::SetWorkingStatus(bool isWorking)
{
    _isWorking = isWorking;
    if (!isWorking)
        Restore();
}

void CanvasBoosterScreenShadingReceiver::Restore()
{
    // Emptied as it is read, so a second call, or one for a canvas that was never moved, changes
    // nothing.
    if (const auto layer = std::exchange(_ownSortingLayer, std::nullopt))
        _canvasSorter->SetSortingLayer(*layer);
}

}

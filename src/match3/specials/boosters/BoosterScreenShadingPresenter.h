#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "engine/Color.h"
#include "engine/animation/Tween.h"

#include <vector>

namespace Morvane::Engine {
class Image;
}

namespace Morvane::Match3 {

class GridPresentersSorter;
class ICanvasBoosterScreenShadingReceiver;

/// The shade over everything but the board while a booster is in the player's hand. It lies below the board, and the
/// canvases that it shades move below it.
class BoosterScreenShadingPresenter final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<BoosterScreenShadingPresenter>& type);

    /// Until the token goes.
    Core::Token RegisterShadingReceiver(ICanvasBoosterScreenShadingReceiver& receiver);

    void PlayShowAnimation();
    void PlayHideAnimation();
    bool IsAnimating() const { return _coloring.IsRunning(); }

    int GetSortingLayer() const;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;

    void Play(bool isShown);
    void OnStep(float ratio);
    void OnFinished();
    Engine::Image& GetImage() const;
    template <class Call>
    void TellReceivers(const Call& call) const;

    Engine::Color _initialColor;
    Engine::Color _inModeColor;
    float _mixDuration = 0.5f;

    Engine::Ref<GridPresentersSorter> _gridPresentersSorter;
    std::vector<Engine::Ref<ICanvasBoosterScreenShadingReceiver>> _receivers;

    bool _isShown = false;
    Engine::Tween _coloring;
    Engine::Color _startColor;
    Engine::Color _targetColor;
    float _lastRatio = 1; ///< how far the last change came: one that turns back takes as long
};

}

#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "engine/Event.h"

#include <vector>

namespace Morvane::Core {

class LoadingPrioritySystem;
class SaveGroup;

/// Lets the game draw as many frames in a second as the device really manages, and remembers that.
class FrameRateController final : public BaseBehaviour, public IInjectable, public IInitable, public ISynchronizable {
public:
    static void Describe(Engine::TypeBuilder<FrameRateController>& type);

    int GetFrameRate() const { return _currentFrameRate; }
    Engine::Event<int /*newRate*/, int /*oldRate*/, int /*average*/, int /*lowest*/, int /*highest*/>
        OnFrameRateChanged;

    void Sync(State& state) override;

private:
    void InjectDependencies(DependencyContainer& container) override;
    void Init() override;
    void OnWake() override;
    void OnUpdate() override;

    void SetFrameRate(int frameRate);
    void UpdateFrameRate();
    int ChooseFrameRate(int average) const;

    int _frameRateAnalyzeInterval = 10; ///< seconds
    int _intervalPercentile = 85; ///< of the seconds, the best ones, count
    int _frameRateDecreaseThreshold = 5;
    int _frameRateIncreaseThreshold = 2;
    int _frameRateIncreaseDelta = 10;
    int _minFrameRate = 30;
    int _maxFrameRate = 60;

    Engine::Ref<LoadingPrioritySystem> _loadingPrioritySystem;
    Engine::Ref<SaveGroup> _saveGroup;
    int _currentFrameRate = -1;
    std::vector<int> _frameCounters; ///< one for each second
    float _timer = 0;
};

}

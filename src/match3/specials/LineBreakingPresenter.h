#pragma once

#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "match3/board/views/ChipViewPart.h"
#include "match3/specials/LineBreakingComponent.h"
#include "match3/specials/LineMissilesPresentation.h"

namespace Morvane::Match3 {

class LevelRewardPresenter;

/// Shows a line breaker going off. The chip stays until both rays are done.
class LineBreakingPresenter final : public ChipViewPart,
                                    public Core::IInjectable,
                                    public Core::IInitable,
                                    public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<LineBreakingPresenter>& type);

    /// The player does not want to see it: the view goes, and what it holds up goes on at once.
    void ForceDestroy();

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void Listen(ChipComponent& chip) override;
    void OnLaunching(const LineBreakingComponent::Launch& launch);

    Engine::AssetRef<LineBreakingSettings> _settings;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<LevelRewardPresenter> _levelRewardPresenter;
    std::shared_ptr<LineMissilesPresentation> _missiles;
    bool _isLaunched = false;
};

}

#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/presentation/presenters/IPresenter.h"
#include "core/state/items/Lives.h"

#include <string>

namespace Morvane::Core {
class CountedItemInstanceContainer;
class LivesInstance;
class LocalizationSystem;
}

namespace Morvane::Engine {
class TextLabel;
}

namespace Morvane::Game {

/// Writes into the label beside it how long it takes until the next life comes back.
class LivesTimerPresenter final : public Core::BaseBehaviour,
                                  public Core::IPresenter<Core::Lives>,
                                  public Core::IInjectable,
                                  public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<LivesTimerPresenter>& type);

    void Initialize(Core::Lives& model) override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void OnEnabled() override;
    void Update();

    std::string _timeFormat = "mm\\:ss";
    std::string _textId; ///< with {0} for the time
    /// So that a second that has begun still counts.
    Engine::TimeSpan _timeCeilShift { 999 * Engine::TimeSpan::TicksPerMillisecond };

    Engine::Ref<Core::LocalizationSystem> _localizationSystem;
    Engine::Ref<Core::CountedItemInstanceContainer> _countedItemInstanceContainer;
    Engine::AssetRef<Core::Lives> _lives;
    Engine::Ref<Core::LivesInstance> _livesInstance;
    Engine::Ref<Engine::TextLabel> _text;
};

}

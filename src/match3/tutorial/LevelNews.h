#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"

#include <string>

namespace Morvane::Core {
class LocalizationSystem;
class SaveGroup;
class SimpleAnimation;
}

namespace Morvane::Engine {
struct Pointer;
class TextLabel;
}

namespace Morvane::Match3 {

class ICurrentLevelInfoProvider;

/// What the pet says when it is switched on, about something new in the level: the text `tutorial.` with the name of
/// the level's file. It says so once for each level, and stops with the player's next touch, which does all that it
/// does else.
class LevelNews final : public Core::BaseBehaviour,
                        public Core::IInjectable,
                        public Core::IInitable,
                        public Core::ISynchronizable {
public:
    static void Describe(Engine::TypeBuilder<LevelNews>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;
    void OnEnabled() override;
    void OnDisabled() override { StopListening(); }

    /// Empty when there is nothing new.
    std::string FindText() const;
    void Tell(const std::string& text);
    void OnPressed(const Engine::Pointer&);
    void StopListening();

    Engine::Ref<Core::SimpleAnimation> _animation;
    Engine::Ref<Engine::TextLabel> _label;

    Engine::Ref<Core::LocalizationSystem> _localization;
    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::Ref<ICurrentLevelInfoProvider> _currentLevel;
    std::string _toldLevel; ///< the last one
};

}

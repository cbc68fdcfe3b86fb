#pragma once

#include "core/presentation/localisation/LocalizatorBase.h"

#include <string>

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {
class ICurrentLevelInfoProvider;
}

namespace Morvane::Game {

/// Names the level that is being played, or that comes next, on the label beside it.
class CurrentLevelNumberPresenter final : public Core::LocalizatorBase {
public:
    static void Describe(Engine::TypeBuilder<CurrentLevelNumberPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnLocalizationChanged() override;

    /// {0}: the level's number in its pack, {1}: how many levels the pack has, {2}: the level's name, which is the text
    /// `levels.` with the name of its file. An id, or the pattern itself.
    std::string _format = "level.name";
    /// In place of the above once every level is played, where it is set.
    std::string _formatAtEnd;
    int _levelNumberOffset = 1;

    Engine::Ref<Match3::ICurrentLevelInfoProvider> _levelInfoProvider;
};

}

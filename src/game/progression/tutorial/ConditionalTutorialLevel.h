#pragma once

#include "core/presentation/tutorial/ConditionalTutorialData.h"
#include "match3/levels/LevelReference.h"

namespace Morvane::Game {

/// A tutorial that is due while one level is being played, or comes next.
class ConditionalTutorialLevel final : public Core::ConditionalTutorialData {
public:
    static void Describe(Engine::TypeBuilder<ConditionalTutorialLevel>& type);

    const Match3::LevelReference& GetLevelReference() const { return _levelReference; }

private:
    std::shared_ptr<Core::ConditionalTutorialDataInstance> CreateInstance(Core::Instantiator& instantiator) override;

    Match3::LevelReference _levelReference;
};

}

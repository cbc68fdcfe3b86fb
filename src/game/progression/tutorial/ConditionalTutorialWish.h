#pragma once

#include "core/presentation/tutorial/ConditionalTutorialData.h"
#include "match3/levels/LevelReference.h"

namespace Morvane::Game {

/// A tutorial that is due when the player has won a level and can pay one of the pet's wishes.
class ConditionalTutorialWish final : public Core::ConditionalTutorialData {
public:
    static void Describe(Engine::TypeBuilder<ConditionalTutorialWish>& type);

    const Match3::LevelReference& GetWonLevel() const { return _wonLevel; }

private:
    std::shared_ptr<Core::ConditionalTutorialDataInstance> CreateInstance(Core::Instantiator& instantiator) override;

    Match3::LevelReference _wonLevel;
};

}

#pragma once

#include "core/presentation/tutorial/ConditionalTutorialData.h"
#include "game/progression/chapters/ProgressionIds.h"

namespace Morvane::Game {

/// A scene of the story, or a tutorial, that is due in one episode.
class ConditionalTutorialEpisode final : public Core::ConditionalTutorialData {
public:
    static void Describe(Engine::TypeBuilder<ConditionalTutorialEpisode>& type);

    const Engine::AssetRef<ProgressionEpisodeId>& GetEpisodeId() const { return _episodeId; }

private:
    std::shared_ptr<Core::ConditionalTutorialDataInstance> CreateInstance(Core::Instantiator& instantiator) override;

    Engine::AssetRef<ProgressionEpisodeId> _episodeId;
};

}

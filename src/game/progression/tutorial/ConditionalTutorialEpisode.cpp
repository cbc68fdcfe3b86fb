/*
 * Answers whether a tutorial fits the player's progress by comparing the current episode with the
 * one set in its data. The data object holds the setting and creates an instance of itself; the
 * instance gets the progression manager injected and does the comparing. It keeps no answer, so
 * each question is settled by the episode current at that moment.
 */
#include "game/progression/tutorial/ConditionalTutorialEpisode.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "game/progression/chapters/ProgressionManager.h"

namespace Morvane::Game {

REGISTER_TYPE(ConditionalTutorialEpisode);

namespace {

    class EpisodeTutorialInstance final : public Core::ConditionalTutorialDataInstance {
    public:
        explicit EpisodeTutorialInstance(const ConditionalTutorialEpisode& data)
            : ConditionalTutorialDataInstance(data)
            , _data(data)
        {
        }

    private:
        void InjectDependencies(Core::DependencyContainer& container) override
        {
            // This override hides the base version, which has to run as well.
            ConditionalTutorialDataInstance::InjectDependencies(container);
            container.Resolve(_progressionManager);
        }
        bool IsActualInternal() override
        {
            const auto episode = _progressionManager->GetCurrentEpisodeData();
            // Without a current episode the answer is no. Only the same episode counts, so an
            // earlier or a later one gives no as well.
            return episode && episode->GetEpisodeId() == _data->GetEpisodeId();
        }

        Engine::Ref<const ConditionalTutorialEpisode> _data;
        Engine::Ref<ProgressionManager> _progressionManager;
    };

}

void ConditionalTutorialEpisode::Describe(Engine::TypeBuilder<ConditionalTutorialEpisode>& type)
{
    type.Base<ConditionalTutorialData>().Field("_episodeId", &ConditionalTutorialEpisode::_episodeId);
}

std::shared_ptr<Core::ConditionalTutorialDataInstance> ConditionalTutorialEpisode::CreateInstance(
    Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<EpisodeTutorialInstance>(*this);
}

}

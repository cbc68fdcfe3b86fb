/*
 * Answers whether a tutorial fits by joining two conditions: some quest could be completed now,
 * and a certain level has been completed. The data object holds only the level. The instance it
 * creates gets one injected helper for each condition and asks them anew each time, so the answer
 * can turn back to no when the possible quests are used up.
 */
#include "game/progression/tutorial/ConditionalTutorialWish.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "game/progression/quests/HasPossibleQuestsToCompleteDelegate.h"
#include "match3/levels/completion/LevelCompleteChecker.h"

namespace Morvane::Game {

REGISTER_TYPE(ConditionalTutorialWish);

namespace {

    class WishTutorialInstance final : public Core::ConditionalTutorialDataInstance {
    public:
        explicit WishTutorialInstance(const ConditionalTutorialWish& data)
            : ConditionalTutorialDataInstance(data)
            , _data(data)
        {
        }

    private:
        void InjectDependencies(Core::DependencyContainer& container) override
        {
            ConditionalTutorialDataInstance::InjectDependencies(container);
            container.Resolve(_wishes, _levels);
        }
        bool IsActualInternal() override
        {
            // With the level won but no quest possible the answer is no, and so it is the other
            // way round. The level is looked up only if a quest is possible.
            return _wishes->HasPossibleQuestsToComplete() && _levels->IsLevelCompleted(_data->GetWonLevel());
        }

        Engine::Ref<const ConditionalTutorialWish> _data;
        Engine::Ref<HasPossibleQuestsToCompleteDelegate> _wishes;
        Engine::Ref<Match3::LevelCompleteChecker> _levels;
    };

}

void ConditionalTutorialWish::Describe(Engine::TypeBuilder<ConditionalTutorialWish>& type)
{
    type.Base<ConditionalTutorialData>().Field("_wonLevel", &ConditionalTutorialWish::_wonLevel);
}

std::shared_ptr<Core::ConditionalTutorialDataInstance> ConditionalTutorialWish::CreateInstance(
    Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<WishTutorialInstance>(*this);
}

}

/*
 * Answers whether the level set in a tutorial's data is the current one. CreateInstance hands the
 * data to a LevelTutorialInstance, which asks an injected provider for the current level each time
 * it is questioned. The provider decides what counts as current; nothing here looks at whether the
 * level is running.
 */
#include "game/progression/tutorial/ConditionalTutorialLevel.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"

namespace Morvane::Game {

REGISTER_TYPE(ConditionalTutorialLevel);

namespace {

    class LevelTutorialInstance final : public Core::ConditionalTutorialDataInstance {
    public:
        // The data is kept here in its own type too, for the sake of GetLevelReference.
        explicit LevelTutorialInstance(const ConditionalTutorialLevel& data)
            : ConditionalTutorialDataInstance(data)
            , _data(data)
        {
        }

    private:
        void InjectDependencies(Core::DependencyContainer& container) override
        {
            ConditionalTutorialDataInstance::InjectDependencies(container);
            container.Resolve(_currentLevel);
        }
        bool IsActualInternal() override
        {
            // Has to be the very same level: a tutorial set for the fifth doesn't fit the sixth.
            return _data->GetLevelReference() == _currentLevel->GetCurrentLevelReference();
        }

        Engine::Ref<const ConditionalTutorialLevel> _data;
        Engine::Ref<Match3::ICurrentLevelInfoProvider> _currentLevel;
    };

}

void ConditionalTutorialLevel::Describe(Engine::TypeBuilder<ConditionalTutorialLevel>& type)
{
    type.Base<ConditionalTutorialData>().Field("_levelReference", &ConditionalTutorialLevel::_levelReference);
}

std::shared_ptr<Core::ConditionalTutorialDataInstance> ConditionalTutorialLevel::CreateInstance(
    Core::Instantiator& instantiator)
{
    return instantiator.InstantiateObject<LevelTutorialInstance>(*this);
}

}

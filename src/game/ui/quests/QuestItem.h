#pragma once

#include "core/app/BaseBehaviour.h"
#include "game/progression/quests/Quest.h"

namespace Morvane::Core {
class SimpleAnimation;
}

namespace Morvane::Game {

/// One quest in the list of quests.
class QuestItem final : public Core::BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<QuestItem>& type);

    /// Has the presenters below show the quest.
    void Initialize(Quest& quest);
    const Engine::Ref<Quest>& GetQuest() const { return _quest; }

    // Until the animation has ended.
    Engine::Routine PresentAnimation();
    Engine::Routine HideAnimation();

private:
    Engine::Ref<Core::SimpleAnimation> _itemAnimation;

    Engine::Ref<Quest> _quest;
};

}

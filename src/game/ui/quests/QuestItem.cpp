/*
 * Ties one list entry to its quest and plays its show and hide animations as routines to wait for.
 */
#include "game/ui/quests/QuestItem.h"

#include "core/presentation/animation/SimpleAnimation.h"
#include "core/presentation/presenters/PresenterHub.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Game {

REGISTER_TYPE(QuestItem);

void QuestItem::Describe(Engine::TypeBuilder<QuestItem>& type)
{
    type.Field("_itemAnimation", &QuestItem::_itemAnimation);
}

void QuestItem::Initialize(Quest& quest)
{
    // Stored before the hub runs, so a presenter that calls GetQuest meanwhile gets the new quest.
    _quest = quest;
    Core::PresenterHub::Initialize(GetObject(), quest);
}

Engine::Routine QuestItem::PresentAnimation() { return _itemAnimation->PlayToEnd(Core::SimpleAnimationType::Show); }

Engine::Routine QuestItem::HideAnimation() { return _itemAnimation->PlayToEnd(Core::SimpleAnimationType::Hide); }

}

/*
 * Plays a hint through two animator triggers, with a pause between them. Each step waits until the
 * animator has reached the named state, so the pause counts from the moment the hint is fully
 * shown.
 */
#include "game/ui/quests/QuestItemHintButton.h"

#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/ui/Button.h"

namespace Morvane::Game {

REGISTER_TYPE(QuestItemHintButton);

void QuestItemHintButton::Describe(Engine::TypeBuilder<QuestItemHintButton>& type)
{
    type.Field("_hintButton", &QuestItemHintButton::_hintButton)
        .Field("_animator", &QuestItemHintButton::_animator)
        .Field("_hintShowDuration", &QuestItemHintButton::_hintShowDuration)
        .Field("_showTrigger", &QuestItemHintButton::_showTrigger)
        .Field("_hideTrigger", &QuestItemHintButton::_hideTrigger)
        .Field("_shownState", &QuestItemHintButton::_shownState)
        .Field("_hiddenState", &QuestItemHintButton::_hiddenState);
}

void QuestItemHintButton::OnEnabled()
{
    if (_hintButton)
        _hintButton->Clicked.Add(WhileEnabled(this), &QuestItemHintButton::OnPressed);
}

void QuestItemHintButton::OnPressed()
{
    // Presses are ignored until the hiding has ended too, so the display time is never extended.
    if (_animator && !_hint.IsRunning())
        _hint = Start(ShowForAMoment());
}

Engine::Routine QuestItemHintButton::ShowForAMoment()
{
    co_await Change(_showTrigger, _shownState);
    co_await Engine::Seconds(_hintShowDuration);
    co_await Change(_hideTrigger, _hiddenState);
}

// The strings are taken by value so that the routine holds its own copies across the wait.
Engine::Routine QuestItemHintButton::Change(std::string trigger, std::string state)
{
    // Clears a trigger left over from before, so that only the one set next can act.
    _animator->ResetTrigger(trigger);
    // Without this check a trigger that wasn't set would leave the routine waiting for a state
    // that may not come.
    if (_animator->SetTrigger(trigger))
        co_await Engine::Until([&] { return !_animator || _animator->IsInState(state); });
}

}

/*
 * Lets a state machine drive the DialogueManager: each step starts one of its operations on
 * entering, and finishes with the routine behind it, or at once if there is nothing to wait for.
 */
#include "game/progression/dialogues/DialogueSteps.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/TypeBuilder.h"
#include "engine/fsm/Fsm.h"
#include "game/progression/dialogues/DialogueManager.h"

namespace Morvane::Game {

REGISTER_TYPE(ActivityActionPreloadDialogues);
REGISTER_TYPE(ActivityActionShowDialoguePhrase);
REGISTER_TYPE(ActivityActionHideCurrentPhrase);
REGISTER_TYPE(ActivityActionDisposePreloadedPhrases);

namespace {

    Engine::Routine WaitFor(Core::AsyncProcess process) { co_await Engine::Finished(process); }

}

void BaseDialogueStep::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_dialogues); }

void ActivityActionPreloadDialogues::Describe(Engine::TypeBuilder<ActivityActionPreloadDialogues>& type)
{
    type.Field("finishImmediately", &ActivityActionPreloadDialogues::_finishImmediately);
}

void ActivityActionPreloadDialogues::OnEnter()
{
    // The phrases are gathered from the machine's own steps, so a newly added phrase step is
    // preloaded without being listed anywhere else.
    std::vector<Engine::AssetRef<PhraseData>> phrases;
    for (const auto& step : GetMachine().GetSteps<ActivityActionShowDialoguePhrase>())
        phrases.push_back(step->GetPhraseData());
    FinishAfter(WaitFor(GetDialogues().Preload(phrases)));
    if (_finishImmediately)
        Finish();
}

void ActivityActionShowDialoguePhrase::Describe(Engine::TypeBuilder<ActivityActionShowDialoguePhrase>& type)
{
    type.Field("phraseData", &ActivityActionShowDialoguePhrase::_phraseData);
}

void ActivityActionShowDialoguePhrase::OnEnter()
{
    _showing = FinishAfter(GetDialogues().ShowDialoguePhrase(_phraseData));
}

// A routine still running means that the step was left before the player confirmed the phrase. It
// is stopped first, then BreakOff arranges the hiding. After a normal end the parts stay, so that
// the next phrase can keep its characters.
void ActivityActionShowDialoguePhrase::OnExit()
{
    if (!_showing.IsRunning())
        return;
    GetMachine().Stop(_showing);
    GetDialogues().BreakOff();
}

void ActivityActionHideCurrentPhrase::OnEnter() { FinishAfter(GetDialogues().HideCurrentPhrase()); }

void ActivityActionDisposePreloadedPhrases::OnEnter()
{
    GetDialogues().DisposePreloaded();
    Finish();
}

}

#pragma once

#include "core/app/di/IInjectable.h"
#include "engine/fsm/FsmStep.h"
#include "game/progression/dialogues/PhraseData.h"

namespace Morvane::Game {

class DialogueManager;

/// A step that has something to do with dialogues.
class BaseDialogueStep : public Engine::FsmStep, public Core::IInjectable {
protected:
    DialogueManager& GetDialogues() const { return *_dialogues; }

private:
    void InjectDependencies(Core::DependencyContainer& container) final;

    Engine::Ref<DialogueManager> _dialogues;
};

/// Loads what the phrases of its machine show, before the player has to wait for it.
class ActivityActionPreloadDialogues final : public BaseDialogueStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionPreloadDialogues>& type);

private:
    void OnEnter() override;

    bool _finishImmediately = false; ///< the loads go on
};

/// Lasts until the player has read the phrase.
class ActivityActionShowDialoguePhrase final : public BaseDialogueStep {
public:
    static void Describe(Engine::TypeBuilder<ActivityActionShowDialoguePhrase>& type);

    const Engine::AssetRef<PhraseData>& GetPhraseData() const { return _phraseData; }

private:
    void OnEnter() override;
    void OnExit() override;

    Engine::AssetRef<PhraseData> _phraseData;

    Engine::RoutineHandle _showing;
};

/// Ends the dialogue.
class ActivityActionHideCurrentPhrase final : public BaseDialogueStep {
private:
    void OnEnter() override;
};

/// Lets go of everything that was loaded for dialogues.
class ActivityActionDisposePreloadedPhrases final : public BaseDialogueStep {
private:
    void OnEnter() override;
};

}

#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "core/state/variables/DataVariablesManager.h"
#include "engine/OrderedMap.h"
#include "game/progression/dialogues/PhraseData.h"

#include <string>
#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Engine {
class Animator;
}

namespace Morvane::Game {

/// Shows the dialogues at home, phrase by phrase: a character who stays on his side is not replaced.
class DialogueManager final : public Core::BaseBehaviour, public Core::IInjectable, public Core::IDisposable {
public:
    using Phrase = Engine::AssetRef<PhraseData>;

    static void Describe(Engine::TypeBuilder<DialogueManager>& type);

    /// Complete when all that the phrases show can be shown without waiting.
    Core::AsyncProcess Preload(const std::vector<Phrase>& phrases);
    /// Ends when the player has confirmed the phrase.
    Engine::Routine ShowDialoguePhrase(Phrase phrase);
    /// For a phrase that was left early: hides everybody if no other phrase follows at once.
    void BreakOff() { _leaving = Start(Leave()); }
    /// Ends when nobody is to be seen any more.
    Engine::Routine HideCurrentPhrase();
    void DisposePreloaded() { _preloaded.Clear(); }

private:
    using Side = PhraseData::CharacterDominantSide;
    using TemplateReference = PhraseData::TemplateReference;
    using Animator = Engine::Ref<Engine::Animator>;

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override;

    /// Gives the load that is there already, if there is one.
    Core::AsyncProcess Load(const TemplateReference& part);

    Engine::Routine Leave();
    Engine::Routine Replace(Phrase phrase);
    Engine::Routine LetPlayerRead();
    /// Lets them leave side by side.
    Engine::Routine Remove(std::vector<Animator> parts);
    /// None when there is no such template.
    Animator Spawn(const TemplateReference& part, const Engine::Ref<Engine::SceneObject>& container, float scale);
    void Present(const Animator& character, Side side) const;
    /// The button is there as long as the token is held.
    static Core::Token Offer(Engine::Ref<Engine::SceneObject> button);

    Engine::Ref<Engine::SceneObject> _leftContainer;
    Engine::Ref<Engine::SceneObject> _rightContainer;
    Engine::Ref<Engine::SceneObject> _generalContainer; ///< takes what is said
    Engine::Ref<Engine::SceneObject> _skipPhraseShowButton;
    Engine::Ref<Engine::SceneObject> _completePhraseButton;
    Engine::AssetRef<Core::DataVariableAssetEvent> _skipPhraseShowEvent;
    Engine::AssetRef<Core::DataVariableAssetEvent> _completePhraseEvent;
    std::string _isDominantAnimatorParamName = "IsDominant";
    std::string _isVisibleAnimatorParamName = "IsVisible";
    std::string _skipPhraseAnimatorTriggerName = "SkipPhrase";
    std::string _hiddenStateName = "Hidden";
    std::string _shownStateName = "Shown";

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Core::DataEvent<>> _skipped;
    Engine::Ref<Core::DataEvent<>> _completed;

    Engine::OrderedMap<std::string, std::shared_ptr<Core::AssetLoad<Engine::Template>>> _preloaded; ///< by GUID
    Phrase _currentPhrase;
    Animator _left;
    Animator _right;
    Animator _phrase;
    Engine::RoutineHandle _leaving;
};

}

/*
 * Plays dialogue phrases with up to three animated parts: a character on each side and the phrase
 * itself. ShowDialoguePhrase makes sure that the templates are loaded, lets Replace exchange the
 * parts that differ from the last phrase, and waits in LetPlayerRead for the player. The loads are
 * shared through _preloaded, while _left, _right, _phrase and _currentPhrase carry the scene over
 * from one phrase to the next. HideCurrentPhrase clears these four at the end of a dialogue.
 */
#include "game/progression/dialogues/DialogueManager.h"

#include "core/app/async/GroupAsyncProcess.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Animator.h"
#include "engine/ui/RectTransform.h"

namespace Morvane::Game {

REGISTER_TYPE(DialogueManager);

void DialogueManager::Describe(Engine::TypeBuilder<DialogueManager>& type)
{
    type.Field("_leftContainer", &DialogueManager::_leftContainer)
        .Field("_rightContainer", &DialogueManager::_rightContainer)
        .Field("_generalContainer", &DialogueManager::_generalContainer)
        .Field("_skipPhraseShowButton", &DialogueManager::_skipPhraseShowButton)
        .Field("_completePhraseButton", &DialogueManager::_completePhraseButton)
        .Field("_skipPhraseShowEvent", &DialogueManager::_skipPhraseShowEvent)
        .Field("_completePhraseEvent", &DialogueManager::_completePhraseEvent)
        .Field("_isDominantAnimatorParamName", &DialogueManager::_isDominantAnimatorParamName)
        .Field("_isVisibleAnimatorParamName", &DialogueManager::_isVisibleAnimatorParamName)
        .Field("_skipPhraseAnimatorTriggerName", &DialogueManager::_skipPhraseAnimatorTriggerName)
        .Field("_hiddenStateName", &DialogueManager::_hiddenStateName)
        .Field("_shownStateName", &DialogueManager::_shownStateName);
}

void DialogueManager::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator);
    const auto variables = container.Resolve<Core::DataVariablesManager>();
    _skipped = variables->GetEventShared(_skipPhraseShowEvent);
    _completed = variables->GetEventShared(_completePhraseEvent);
}

void DialogueManager::Dispose()
{
    DisposePreloaded();
    for (const auto& part : { _left, _right, _phrase })
        if (part)
            _instantiator->DisposeGameObject(part->GetObject());
}

// Loading

Core::AsyncProcess DialogueManager::Preload(const std::vector<Phrase>& phrases)
{
    std::vector<Core::AsyncProcess> loads;
    for (const auto& phrase : phrases)
        for (const auto* part :
            { &phrase->GetCharacterLeftPrefab(), &phrase->GetCharacterRightPrefab(), &phrase->GetPhrasePrefab() })
            if (*part)
                loads.push_back(Load(*part));
    return Core::ParallelAsyncProcess::Start(std::move(loads));
}

// The slot is created empty at the first request and then keeps the load, so two phrases with the
// same character share one load instead of starting a second.
Core::AsyncProcess DialogueManager::Load(const TemplateReference& part)
{
    auto& load = _preloaded[part.GetAssetGuid()];
    if (!load)
        load = part.LoadAsync();
    return load;
}

// Showing

Engine::Routine DialogueManager::ShowDialoguePhrase(Phrase phrase)
{
    // Calls off the hiding that BreakOff has put off to the next frame, so that a phrase following
    // at once finds the characters still in place.
    Stop(_leaving);
    co_await Engine::Finished(Preload({ phrase }));
    co_await Replace(phrase);
    co_await LetPlayerRead();
}

Engine::Routine DialogueManager::Replace(Phrase phrase)
{
    // Has to be compared before _currentPhrase is overwritten, and reads it only if a character
    // stands there. Going from characters A and B to A and C, only the right side is new: B and
    // the old phrase are gone before C appears. If A and C come again, no character has to go and
    // nothing is waited for.
    const bool isLeftNew = !_left || _currentPhrase->GetCharacterLeftPrefab() != phrase->GetCharacterLeftPrefab();
    const bool isRightNew = !_right || _currentPhrase->GetCharacterRightPrefab() != phrase->GetCharacterRightPrefab();
    if ((isLeftNew && _left) || (isRightNew && _right))
        co_await Remove({ _phrase, isLeftNew ? _left : nullptr, isRightNew ? _right : nullptr });
    else if (_phrase)
        // Who stays is drawn only as far as the phrase hides him, so the next one comes while the last one goes.
        Start(Remove({ _phrase }));

    _currentPhrase = phrase;
    if (isLeftNew)
        _left = Spawn(phrase->GetCharacterLeftPrefab(), _leftContainer, 1);
    if (isRightNew)
        _right = Spawn(phrase->GetCharacterRightPrefab(), _rightContainer, 1);
    _phrase = Spawn(phrase->GetPhrasePrefab(), _generalContainer, 0);
    // Also needed for a character who stays, since the dominant side may have changed.
    Present(_left, Side::Left);
    Present(_right, Side::Right);
}

DialogueManager::Animator DialogueManager::Spawn(
    const TemplateReference& part, const Engine::Ref<Engine::SceneObject>& container, float scale)
{
    const auto* load = part ? _preloaded.Find(part.GetAssetGuid()) : nullptr;
    // A load that brought no asset leaves the part empty, just like a missing template; users of
    // the animators therefore test them first.
    if (!load || !(*load)->GetAsset())
        return {};
    const auto& object =
        _instantiator->Instantiate((*load)->GetAsset()->GetRoot(), container.Get(), Engine::Placement::KeepLocal);
    const auto place = object.Get<Engine::RectTransform>();
    place->SetLocalScale({ scale, scale, scale });
    place->SetSizeDelta({});
    place->SetOffsetMin({});
    place->SetOffsetMax({});
    return object.Get<Engine::Animator>();
}

void DialogueManager::Present(const Animator& character, Side side) const
{
    if (!character)
        return;
    character->SetFloat(_isDominantAnimatorParamName, _currentPhrase->GetDominantSide() == side ? 1 : 0);
    character->SetBool(_isVisibleAnimatorParamName, true);
}

// The inner block holds the skip button and its subscription; both end with it, before the button
// for completing is offered. A phrase without a part of its own goes straight to that button.
Engine::Routine DialogueManager::LetPlayerRead()
{
    if (_phrase) {
        const auto button = Offer(_skipPhraseShowButton);
        const auto skipping = _skipped->Add([this] {
            if (_phrase)
                _phrase->SetTrigger(_skipPhraseAnimatorTriggerName);
        });
        _phrase->SetBool(_isVisibleAnimatorParamName, true);
        co_await Engine::Reached(_phrase, _shownStateName);
    }
    const auto button = Offer(_completePhraseButton);
    co_await Engine::Raised(*_completed);
}

Core::Token DialogueManager::Offer(Engine::Ref<Engine::SceneObject> button)
{
    button->SetActive(true);
    return Core::Token([button] {
        if (button)
            button->SetActive(false);
    });
}

// Hiding

Engine::Routine DialogueManager::Leave()
{
    co_await Engine::NextFrame();
    co_await HideCurrentPhrase();
}

Engine::Routine DialogueManager::HideCurrentPhrase()
{
    if (!_phrase && !_left && !_right)
        co_return;
    co_await Remove({ _phrase, _left, _right });
    // Forgotten together, because Replace reads _currentPhrase as soon as a character is set.
    _left = _right = _phrase = nullptr;
    _currentPhrase = nullptr;
}

// Takes the parts by value, so a routine left running on its own keeps the old phrase while
// _phrase already refers to the new one. All are told to hide first and only then waited for:
// parts that need 1 and 2 seconds are gone after about 2, not 3.
Engine::Routine DialogueManager::Remove(std::vector<Animator> parts)
{
    std::erase(parts, nullptr);
    for (const auto& part : parts)
        part->SetBool(_isVisibleAnimatorParamName, false);
    for (const auto& part : parts) {
        co_await Engine::Reached(part, _hiddenStateName);
        // Tested again, because the object may have been destroyed during the wait.
        if (part)
            _instantiator->DisposeGameObject(part->GetObject());
    }
}

}

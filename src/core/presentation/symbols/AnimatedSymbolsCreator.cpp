/*
 * Spawns one prefab object per character of the neighbouring label and staggers their animations
 * over a given time. Show takes the state from Hidden through InProgress to Idle, and Hide takes
 * it from Idle back to Hidden. Each checks the state before its first wait, so a second call made
 * meanwhile ends without effect. Both leave the timing to Animate, which runs over the symbols
 * that CreateSymbols has collected. DestroySymbols empties that list but leaves the state alone;
 * ResetState does both.
 */
#include "core/presentation/symbols/AnimatedSymbolsCreator.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "core/presentation/symbols/AnimatedSymbol.h"
#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"
#include "engine/content/TextDecoding.h"
#include "engine/graphics/TextLabel.h"
#include "engine/ui/RectTransform.h"

#include <utility>

namespace Morvane::Core {

REGISTER_TYPE(AnimatedSymbolsCreator);

void AnimatedSymbolsCreator::Describe(Engine::TypeBuilder<AnimatedSymbolsCreator>& type)
{
    type.Field("_symbolPrefab", &AnimatedSymbolsCreator::_symbolPrefab)
        .Field("_showAutomatically", &AnimatedSymbolsCreator::_showAutomatically)
        .Field("_showTime", &AnimatedSymbolsCreator::_showTime)
        .Field("_hideTime", &AnimatedSymbolsCreator::_hideTime)
        .Field("_skipWhitespaces", &AnimatedSymbolsCreator::_skipWhitespaces)
        .Field("_charactersDistanceScale", &AnimatedSymbolsCreator::_charactersDistanceScale);
}

void AnimatedSymbolsCreator::InjectDependencies(DependencyContainer& container) { container.Resolve(_instantiator); }

void AnimatedSymbolsCreator::OnEnabled()
{
    if (_showAutomatically && _state == AnimationState::Hidden)
        Start(Show());
}

Engine::Routine AnimatedSymbolsCreator::Show(float seconds)
{
    // An empty text leaves the state at Hidden, so Show can be called again once the label has
    // something to say.
    if (_state != AnimationState::Hidden || GetObject().Get<Engine::TextLabel>()->GetText().empty())
        co_return;
    SetState(AnimationState::InProgress);
    // Hidden before the wait, so that the label's own text is not seen in the frame before the
    // symbols replace it.
    GetObject().Get<Engine::TextLabel>()->SetMaxVisibleCharacters(0);
    co_await Engine::NextFrame(); // by then the label has its final size
    CreateSymbols();
    co_await Animate(seconds, true);
    SetState(AnimationState::Idle);
}

Engine::Routine AnimatedSymbolsCreator::Hide(float seconds)
{
    if (_state != AnimationState::Idle)
        co_return;
    SetState(AnimationState::InProgress);
    co_await Animate(seconds, false);
    ResetState();
}

void AnimatedSymbolsCreator::ResetState()
{
    DestroySymbols();
    SetState(AnimationState::Hidden);
}

void AnimatedSymbolsCreator::CreateSymbols()
{
    const auto label = GetObject().Get<Engine::TextLabel>();
    // Without markup each character of the raw text counts, so that index i means the same in the
    // text and in GetCharacterBox.
    label->SetMarkup(false);
    const auto characters = Engine::ToCharacters(label->GetText());
    for (size_t i = 0; i < characters.size(); ++i) {
        const char32_t character = characters[i];
        // A skipped character still advances i, which keeps later boxes matched: "a b" gives two
        // symbols, from boxes 0 and 2.
        if (_skipWhitespaces && (character == U' ' || character == U'\n'))
            continue;
        const auto box = label->GetCharacterBox(int(i));
        const auto symbol = _instantiator->Instantiate(_symbolPrefab, &GetObject(), Engine::Placement::KeepLocal);
        // Only the position is scaled: with a scale of 1.2, a box centred at 50 puts the symbol at
        // 60, while SetSymbol still gets 50.
        symbol->GetTransform().SetLocalPosition({ box.GetCenter().X * _charactersDistanceScale, 0, 0 });
        symbol->SetSymbol(Engine::ToText({ &character, 1 }), box[1].Y - box[0].Y, box.GetCenter().X);
        _symbols.push_back(symbol);
    }
}

void AnimatedSymbolsCreator::DestroySymbols()
{
    // The list is emptied before the first object is disposed of, so a repeated call finds nothing
    // left to destroy.
    for (const auto& symbol : std::exchange(_symbols, {}))
        if (symbol && _instantiator)
            _instantiator->DisposeGameObject(symbol->GetObject());
}

Engine::Routine AnimatedSymbolsCreator::Animate(float seconds, bool isShowing)
{
    // A copy, since DestroySymbols may empty the member during one of the waits below; count and
    // indices must hold until the end.
    const auto symbols = _symbols;
    if (symbols.empty())
        co_return;
    const float symbolSeconds = isShowing ? symbols.front()->GetShowDuration() : symbols.front()->GetHideDuration();
    if (seconds < symbolSeconds) {
        const std::string what = isShowing ? "show" : "hide";
        Engine::Log::Error(
            "Whole text " + what + " duration should be bigger than single symbol " + what + " duration", this);
        co_return;
    }
    const double start = Engine::Clock::GetTime();
    const bool isAtOnce = symbols.size() == 1 || (isShowing && _isShowImmediately);
    // The last symbol has to start symbolSeconds before the end. Five symbols of 0.2 s within 1 s
    // give (1 - 0.2) / 4 = 0.2, so they start at 0, 0.2, 0.4, 0.6 and 0.8. A single symbol takes
    // the other branch, which also avoids dividing by zero.
    const double interval = isAtOnce ? 0 : (seconds - symbolSeconds) / double(symbols.size() - 1);
    for (size_t i = 0; i < symbols.size(); ++i) {
        co_await Engine::Until([&] { return Engine::Clock::GetTime() >= start + double(i) * interval; });
        if (symbols[i])
            isShowing ? symbols[i]->Show() : symbols[i]->Hide();
    }
    const double end = start + double(symbols.size() - 1) * interval + symbolSeconds;
    co_await Engine::Until([&] { return Engine::Clock::GetTime() >= end; });
}

void AnimatedSymbolsCreator::SetState(AnimationState state)
{
    // The new state is stored before the event is raised, so listeners read it from GetState.
    // Setting the same state again raises nothing.
    if (std::exchange(_state, state) != state)
        StateChanged.Raise();
}

}

#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Event.h"
#include "engine/Routine.h"

#include <string>
#include <vector>

namespace Morvane::Core {

class AnimatedSymbol;
class Instantiator;

/// Lets the text of the label beside it appear letter by letter, and go in the same way. Each letter is an object of
/// its own; the whole text takes the given time, unless all come at once.
class AnimatedSymbolsCreator final : public BaseBehaviour, public IInjectable {
public:
    enum class AnimationState { Hidden = 0, InProgress = 1, Idle = 2 };

    static void Describe(Engine::TypeBuilder<AnimatedSymbolsCreator>& type);

    /// To be waited for. Both end at once while the text is in another state.
    Engine::Routine Show() { return Show(_showTime); }
    Engine::Routine Show(float seconds);
    Engine::Routine Hide() { return Hide(_hideTime); }
    Engine::Routine Hide(float seconds);
    void ResetState();

    /// All letters come at once.
    bool IsShowImmediately() const { return _isShowImmediately; }
    void ShowImmediately(bool isShowImmediately) { _isShowImmediately = isShowImmediately; }

    AnimationState GetState() const { return _state; }
    Engine::Event<> StateChanged;

private:
    void InjectDependencies(DependencyContainer& container) override;
    void OnEnabled() override;
    void OnDisabled() override { DestroySymbols(); }

    void CreateSymbols();
    void DestroySymbols();
    /// So that the last one is ready when the time is over, one after the other or all at once.
    Engine::Routine Animate(float seconds, bool isShowing);
    void SetState(AnimationState state);

    Engine::Ref<AnimatedSymbol> _symbolPrefab;
    bool _showAutomatically = false;
    float _showTime = 1;
    float _hideTime = 1;
    bool _skipWhitespaces = true;
    float _charactersDistanceScale = 1;
    bool _isShowImmediately = false;

    Engine::Ref<Instantiator> _instantiator;
    std::vector<Engine::Ref<AnimatedSymbol>> _symbols;
    AnimationState _state = AnimationState::Hidden;
};

}

#pragma once

#include "core/presentation/movement/CounterTweener.h"
#include "game/ui/items/BaseCountedItemVariableIntPresenter.h"

#include <string>

namespace Morvane::Engine {
class TextLabel;
}

namespace Morvane::Game {

/// Writes how many there are into the label beside it. It counts up or down to each new number, from 0 when it comes.
class CountedItemCountPresenter final : public BaseCountedItemVariableIntPresenter {
public:
    static void Describe(Engine::TypeBuilder<CountedItemCountPresenter>& type);

private:
    void InitInternal() override;
    void UpdatePresenter(int newValue, int currentValue) override;
    void OnModelDetaching() override;
    void Run(Core::CounterTweener& tweener, int& shown, int target);
    void UpdateText();

    std::string _textFormat = "{0}"; ///< {0}: the present number, {1}: the one before
    int _presentedCountDelta = 0;
    Core::CounterTweener _currentValueTweener;
    Core::CounterTweener _previousValueTweener;
    bool _isPlusIconUsed = false; ///< in place of zero

    int _current = 0; ///< as it is shown, like the next one
    int _previous = 0;
    Engine::Ref<Engine::TextLabel> _text;
};

}

#pragma once

#include "core/app/BaseBehaviour.h"

#include <string>

namespace Morvane::Engine {
class TextLabel;
}

namespace Morvane::Core {

/// One character of a text that appears letter by letter; the controllers beside it know how.
class AnimatedSymbol final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<AnimatedSymbol>& type);

    /// With its height and its place from the left in the whole text.
    void SetSymbol(std::string character, float height, float placeInText);
    float GetPlaceInText() const { return _placeInText; }

    void Show();
    void Hide();
    /// In seconds, of the slowest controller; 0 without one.
    float GetShowDuration() const;
    float GetHideDuration() const;

private:
    Engine::Ref<Engine::TextLabel> _text;
    float _placeInText = 0;
};

}

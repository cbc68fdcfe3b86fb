/*
 * Puts one character into a text label, scales its object to the wanted height, and passes showing
 * and hiding on to the controllers of the same object. These act at the same time, so a duration
 * is the longest of theirs and not the sum.
 */
#include "core/presentation/symbols/AnimatedSymbol.h"

#include "core/presentation/symbols/AnimatedSymbolController.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"

#include <algorithm>

namespace Morvane::Core {

REGISTER_TYPE(AnimatedSymbol);

void AnimatedSymbol::Describe(Engine::TypeBuilder<AnimatedSymbol>& type)
{
    type.Field("_text", &AnimatedSymbol::_text);
}

void AnimatedSymbol::SetSymbol(std::string character, float height, float placeInText)
{
    _placeInText = placeInText;
    // Switched off before the text is set, so that a character with a meaning in markup is shown
    // as itself.
    _text->SetMarkup(false);
    _text->SetText(std::move(character));
    const auto box = _text->GetCharacterBox(0);
    // The box is that of the character just set. If it is 20 high and 30 is wanted, the scale is
    // 1.5; a height of 0 or less keeps the label's own size.
    const float scale = height > 0 ? height / (box[1].Y - box[0].Y) : 1;
    GetTransform().SetLocalScale({ scale, scale, 1 });
}

void AnimatedSymbol::Show()
{
    for (const auto& controller : GetObject().GetAll<AnimatedSymbolController>())
        controller->Show();
}

void AnimatedSymbol::Hide()
{
    for (const auto& controller : GetObject().GetAll<AnimatedSymbolController>())
        controller->Hide();
}

float AnimatedSymbol::GetShowDuration() const
{
    float longest = 0;
    // Controllers of 0.2 and 0.5 seconds give 0.5.
    for (const auto& controller : GetObject().GetAll<AnimatedSymbolController>())
        longest = std::max(longest, controller->GetShowDuration());
    return longest;
}

float AnimatedSymbol::GetHideDuration() const
{
    float longest = 0;
    // Asked anew on each call, so a controller that was added or removed since counts at once.
    for (const auto& controller : GetObject().GetAll<AnimatedSymbolController>())
        longest = std::max(longest, controller->GetHideDuration());
    return longest;
}

}

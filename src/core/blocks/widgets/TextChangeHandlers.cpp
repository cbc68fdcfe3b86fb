/*
 * Compares the label's text with the last one seen at each update and calls the subclass on a
 * difference. Several changes between two updates count as one.
 */
#include "core/blocks/widgets/TextChangeHandlers.h"

#include "engine/animation/ClipPlayer.h"
#include "engine/graphics/TextLabel.h"

namespace Morvane::Core {

REGISTER_TYPE(AnimatedText);
REGISTER_TYPE(NotifyingText);

void BaseRichTextChangeHandler::OnWake() { _previousText = GetObject().Get<Engine::TextLabel>()->GetText(); }

void BaseRichTextChangeHandler::OnUpdate()
{
    const auto& text = GetObject().Get<Engine::TextLabel>()->GetText();
    if (text == _previousText)
        return;
    // Stored before the call, so a text that the handler itself sets counts as new.
    _previousText = text;
    OnTextChanged();
}

void AnimatedText::OnTextChanged() { GetObject().Get<Engine::ClipPlayer>()->Play(); }

void NotifyingText::Describe(Engine::TypeBuilder<NotifyingText>& type)
{
    type.Field("_textChangedEvent", &NotifyingText::TextChanged);
}

}

#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/content/WiredEvent.h"

#include <string>

namespace Morvane::Core {

/// Base of what answers when the text of the label beside it has changed.
class BaseRichTextChangeHandler : public BaseBehaviour {
protected:
    void OnWake() override;

private:
    void OnUpdate() final;

    virtual void OnTextChanged() = 0;

    std::string _previousText;
};

/// Plays the default clip beside it with each new text, so that a counter jumps when it counts.
class AnimatedText final : public BaseRichTextChangeHandler {
private:
    void OnTextChanged() override;
};

/// Tells whoever listens, and what content has wired, of each new text.
class NotifyingText final : public BaseRichTextChangeHandler {
public:
    static void Describe(Engine::TypeBuilder<NotifyingText>& type);

    Engine::WiredEvent<> TextChanged;

private:
    void OnTextChanged() override { TextChanged.Raise(); }
};

}

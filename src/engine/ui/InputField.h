#pragma once

#include "engine/Component.h"
#include "engine/content/WiredEvent.h"
#include "engine/input/Keyboard.h"
#include "engine/ui/PointerEvent.h"

#include <string>

namespace Morvane::Engine {

class Button;
class RectTransform;
class TextLabel;
struct Pointer;

/// A line of text that the player types. All validators beside it see each character; the answer of the last counts.
class InputField final : public Component, public IPointerTarget, public IKeyboardTarget {
public:
    static void Describe(TypeBuilder<InputField>& type);

    /// Also when code has set it.
    Event<const std::string&> Changed;
    /// The player has finished: by the enter key, or by touching something else.
    WiredEvent<> Edited;

    std::string GetText() const;
    void SetText(std::string_view text);

    /// The player can type from now on.
    void Activate();

private:
    void OnEnabled() override;
    void OnDisabled() override;
    void OnPointerPressed(const PointerEvent& event) override;
    void OnTyped(char32_t character) override;
    void OnKeyPressed(Key key) override;
    void OnKeyboardLost() override;

    void LeaveWhenOutside(const Pointer& pointer);
    char32_t Validate(char32_t character);
    void SelectAll();
    void Unselect();
    /// True when there was something selected.
    bool RemoveSelected();
    void Change(std::u32string text, size_t caret);
    void MoveCaret(size_t caret);
    float GetCaretPlace(size_t caret) const;
    size_t FindCaret(Vector2 screenPoint) const;
    Routine Blink();

    Ref<TextLabel> _label;
    Ref<RectTransform> _caret; ///< a child of the label, in its middle
    Ref<RectTransform> _selection; ///< another child, shown while the text is selected
    Ref<SceneObject> _placeholder; ///< shown while there is no text, and where that will be
    int _limit = 0; ///< characters; 0 for any number
    Ref<Button> _submit; ///< the enter key clicks it

    std::u32string _text;
    size_t _caretIndex = 0; ///< the character that it stands before
    bool _isSelected = false; ///< the whole text
    RoutineHandle _blinking; ///< while the player can type
};

}

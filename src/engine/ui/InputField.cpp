/*
 * Lets the player edit one line of text shown by a label, with a blinking caret and a selection
 * that covers either everything or nothing. A press or Activate takes the keyboard; typed
 * characters and keys then arrive here, and edits go through Change, which brings text, label,
 * placeholder and caret in line before it raises Changed. The running blink routine doubles as the
 * sign that the player can type: MoveCaret starts it, and OnKeyboardLost stops it. Caret places
 * are read from the label's character boxes, so the label must hold the new text before the caret
 * moves.
 */
#include "engine/ui/InputField.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/content/TextDecoding.h"
#include "engine/graphics/TextLabel.h"
#include "engine/input/Pointers.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/IInputValidator.h"
#include "engine/ui/RectTransform.h"

#include <algorithm>

namespace Morvane::Engine {

REGISTER_TYPE(InputField);

void InputField::Describe(TypeBuilder<InputField>& type)
{
    type.Field("label", &InputField::_label)
        .Field("caret", &InputField::_caret)
        .Field("selection", &InputField::_selection)
        .Field("placeholder", &InputField::_placeholder)
        .Field("limit", &InputField::_limit)
        .Field("submit", &InputField::_submit)
        .Field("edited", &InputField::Edited);
}

std::string InputField::GetText() const { return ToText(_text); }

void InputField::SetText(std::string_view text)
{
    // The caret keeps its index unless the new text is shorter: at 8, with 5 new characters, it
    // goes to 5.
    const auto characters = ToCharacters(text);
    Change(characters, std::min(_caretIndex, characters.size()));
}

// Who types

void InputField::OnEnabled()
{
    // Character boxes are looked up by index in the text, so the label has to show markup signs as
    // plain characters, too.
    _label->SetMarkup(false);
    _label->SetText(GetText());
    _caret->GetObject().SetActive(false);
    if (_placeholder)
        _placeholder->SetActive(_text.empty());
}

void InputField::OnDisabled() { World::Current().GetSystem<Keyboard>().Leave(*this); }

void InputField::Activate()
{
    const bool isGoing = !GetObject().IsActive(); // a popup that is closed while it opens has come to rest, too
    // A field that blinks already has the keyboard; going on would add LeaveWhenOutside a second
    // time and throw the caret to the end.
    if (isGoing || !IsActiveAndEnabled() || _blinking.IsRunning())
        return;
    World::Current().GetSystem<Keyboard>().Take(*this);
    World::Current().GetSystem<Pointers>().Pressed.Add(this, &InputField::LeaveWhenOutside);
    MoveCaret(_text.size());
}

void InputField::OnPointerPressed(const PointerEvent& event)
{
    if (!CanvasGroup::AllowsInteraction(GetObject()))
        return;
    Activate();
    // Activate has put the caret at the end if the field was at rest, so the touched place is set
    // after it.
    MoveCaret(FindCaret(event.Position));
}

// Hears of presses anywhere on the screen while the field has the keyboard. Contains expects a
// point of the world, hence the way through the canvas.
void InputField::LeaveWhenOutside(const Pointer& pointer)
{
    const auto point = GetObject().GetInParents<Canvas>()->ScreenToWorld(pointer.Position);
    if (!GetTransform().As<RectTransform>()->Contains(point))
        World::Current().GetSystem<Keyboard>().Leave(*this);
}

void InputField::OnKeyboardLost()
{
    // Takes back what Activate has set up. Edited comes last, so that listeners find the field at
    // rest.
    World::Current().GetSystem<Pointers>().Pressed.Remove(this, &InputField::LeaveWhenOutside);
    Stop(_blinking);
    _caret->GetObject().SetActive(false);
    Unselect();
    Edited.Raise();
}

// What is typed

void InputField::OnTyped(char32_t character)
{
    // Comes before the limit is checked, so that a full field whose text is selected can still be
    // typed over.
    RemoveSelected();
    if (_limit > 0 && _text.size() >= size_t(_limit))
        return;
    // Noted before the validators run. Should one of them shorten the text, the minimum below
    // keeps the insertion within it, as insert throws for a place past the end.
    const size_t index = _caretIndex;
    character = Validate(character);
    if (character == IInputValidator::Nothing)
        return;
    auto text = _text;
    text.insert(std::min(index, text.size()), 1, character);
    Change(text, index + 1);
}

// The validators form a chain: each gets what the one before it answered, with the text as it was
// before the insertion. Once one answers Nothing, the rest are not asked.
char32_t InputField::Validate(char32_t character)
{
    for (const auto& validator : GetObject().GetAll<IInputValidator>())
        if (character != IInputValidator::Nothing)
            character = validator->OnValidateInput(_text, _caretIndex, character);
    return character;
}

void InputField::OnKeyPressed(Key key)
{
    const auto without = [this](size_t index) { return std::u32string(_text).erase(index, 1); };
    switch (key) {
    case Key::Backspace:
        // With a selection, removing it is all the key does; no further character goes.
        if (!RemoveSelected() && _caretIndex > 0)
            Change(without(_caretIndex - 1), _caretIndex - 1);
        break;
    case Key::Delete:
        if (!RemoveSelected() && _caretIndex < _text.size())
            Change(without(_caretIndex), _caretIndex);
        break;
    case Key::Left:
        // The index is unsigned and would wrap around to a huge number below 0.
        MoveCaret(_caretIndex - (_caretIndex > 0 ? 1 : 0));
        break;
    case Key::Right:
        MoveCaret(std::min(_caretIndex + 1, _text.size()));
        break;
    case Key::Home:
        MoveCaret(0);
        break;
    case Key::End:
        MoveCaret(_text.size());
        break;
    case Key::SelectAll:
        SelectAll();
        break;
    case Key::Enter:
        World::Current().GetSystem<Keyboard>().Leave(*this);
        if (_submit)
            _submit->Click();
        break;
    case Key::Escape: // closes what the field stands on
        break;
    }
}

void InputField::SelectAll()
{
    // MoveCaret unselects, so the flag can only be set after it.
    MoveCaret(_text.size());
    _isSelected = !_text.empty();
    if (!_selection)
        return;
    const float begin = GetCaretPlace(0);
    const float end = GetCaretPlace(_text.size());
    // Centred between both ends: a text from -30 to 50 gets its selection at 10, 80 wide.
    _selection->SetLocalX((begin + end) / 2);
    _selection->SetSize({ end - begin, _selection->GetSize().Y });
    _selection->GetObject().SetActive(_isSelected);
}

void InputField::Unselect()
{
    _isSelected = false;
    if (_selection)
        _selection->GetObject().SetActive(false);
}

// As only the whole text can be selected, removing it means changing to an empty text with the
// caret at 0.
bool InputField::RemoveSelected()
{
    const bool isSelected = _isSelected;
    if (isSelected)
        Change({}, 0);
    return isSelected;
}

void InputField::Change(std::u32string text, size_t caret)
{
    // Compared before the text is moved in. Setting the same text again still updates label and
    // caret, but raises no Changed.
    const bool isNew = text != _text;
    _text = std::move(text);
    _label->SetText(GetText());
    if (_placeholder)
        _placeholder->SetActive(_text.empty());
    // At rest only the index is kept, since MoveCaret would start the blinking and the field would
    // pass for one that is being typed in.
    if (_blinking.IsRunning())
        MoveCaret(caret);
    else
        _caretIndex = caret;
    if (isNew)
        Changed.Raise(GetText());
}

// The caret

/// It is seen at once where it has gone.
void InputField::MoveCaret(size_t caret)
{
    Unselect();
    _caretIndex = caret;
    _caret->SetLocalX(GetCaretPlace(caret));
    // Blink begins with the caret shown, so starting anew keeps it visible for half a second after
    // each move.
    Stop(_blinking);
    _blinking = Start(Blink());
}

Routine InputField::Blink()
{
    for (bool isShown = true;; isShown = !isShown) {
        _caret->GetObject().SetActive(isShown);
        co_await Seconds(0.5f);
    }
}

/// In the label's own space.
float InputField::GetCaretPlace(size_t caret) const
{
    // Behind a character the caret takes the X of that character's corner 2, so caret 3 asks for
    // box 2. Caret 0 has nothing before it and takes corner 0 of the first box.
    if (caret > 0)
        return _label->GetCharacterBox(int(caret) - 1)[2].X;
    if (!_text.empty())
        return _label->GetCharacterBox(0)[0].X;
    if (_placeholder)
        for (const auto& hint : _placeholder->GetAllInChildren<TextLabel>(Inactive::Skipped))
            if (hint->GetCharacterCount() > 0)
                return hint->GetCharacterBox(0)[0].X; // else the caret would stand in the middle of a word
    const Rect area = _label->GetArea();
    // With neither text nor hint, the alignment gives the share of the width before the caret: a
    // half, in an area from -100 that is 200 wide, gives 0.
    return area.X + area.Width * float(_label->GetOptions().Alignment) / float(TextAlignment::Right);
}

size_t InputField::FindCaret(Vector2 screenPoint) const
{
    const auto canvas = GetObject().GetInParents<Canvas>();
    // Brought into the label's own space, where GetCaretPlace measures as well.
    const float touched = _label->GetTransform().GetMatrix().Inverse().Point(canvas->ScreenToWorld(screenPoint)).X;
    size_t nearest = 0;
    // A text of n characters has n + 1 places. On a tie the earlier one stays, and an empty text
    // gives 0.
    for (size_t i = 1; i <= _text.size(); ++i)
        if (std::abs(GetCaretPlace(i) - touched) < std::abs(GetCaretPlace(nearest) - touched))
            nearest = i;
    return nearest;
}

}

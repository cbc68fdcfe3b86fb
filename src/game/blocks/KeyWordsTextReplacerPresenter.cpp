/*
 * Takes the label's text as a template and writes the result of its replacement back to the same
 * label. Enabling and a change of language look for a new template, while an update of the values
 * only shows the result again.
 */
#include "game/blocks/KeyWordsTextReplacerPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"

namespace Morvane::Game {

REGISTER_TYPE(KeyWordsTextReplacerPresenter);

void KeyWordsTextReplacerPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    LocalizatorBase::InjectDependencies(container);
    container.Resolve(_keyWordsReplacementSystem);
    _label = GetObject().Get<Engine::TextLabel>();
    _label->SetMarkup(false);
}

void KeyWordsTextReplacerPresenter::TakeText()
{
    if (const auto& text = _label->GetText(); text != _shown) { // else it is still our own
        _replacement = _keyWordsReplacementSystem->GetReplacement(text);
        _updates = _replacement->Updated.Add([this] { Show(); });
    }
    // An empty label equals the empty _shown at first, so there may be no replacement yet.
    if (_replacement)
        Show();
}

void KeyWordsTextReplacerPresenter::Show()
{
    // Remembered before it is set, so that TakeText doesn't take this output for a new template.
    _shown = _replacement->GetResult();
    _label->SetText(_shown);
}

}

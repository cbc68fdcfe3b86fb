#pragma once

#include "core/app/text/KeyWordsReplacementSystem.h"
#include "core/presentation/localisation/LocalizatorBase.h"

namespace Morvane::Engine {
class TextLabel;
}

namespace Morvane::Game {

/// Puts the present values in the place of the key words in the label's text. Stands behind what gives the label that
/// text. Tags don't work there, since players write some of the values.
class KeyWordsTextReplacerPresenter final : public Core::LocalizatorBase {
private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override { TakeText(); }
    void OnLocalizationChanged() override { TakeText(); }

    void TakeText();
    void Show();

    Engine::Ref<Core::KeyWordsReplacementSystem> _keyWordsReplacementSystem;
    Engine::Ref<Engine::TextLabel> _label;
    Engine::Ref<Core::KeyWordsReplacement> _replacement;
    Engine::Subscription _updates;
    std::string _shown;
};

}

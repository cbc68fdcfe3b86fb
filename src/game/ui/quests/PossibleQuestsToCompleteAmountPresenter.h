/*
 * Declares a label presenter that holds no count of its own: UpdateText asks the delegate for the
 * amount each time.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"

#include <string>

namespace Morvane::Engine {
class TextLabel;
}

namespace Morvane::Game {

class HasPossibleQuestsToCompleteDelegate;

/// Writes how many quests the player could start now.
class PossibleQuestsToCompleteAmountPresenter final : public Core::BaseBehaviour,
                                                      public Core::IInjectable,
                                                      public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<PossibleQuestsToCompleteAmountPresenter>& type);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    // Doesn't wait for a change, so a label that is enabled later shows the present amount.
    // UpdateText uses _possibleQuests, so injection must have come first.
    void OnEnabled() override { UpdateText(); }
    void UpdateText();

    Engine::Ref<Engine::TextLabel> _text;
    std::string _format = "{0}";

    Engine::Ref<HasPossibleQuestsToCompleteDelegate> _possibleQuests;
};

}

/*
 * Declares a presenter that accepts a goal of the general kind but needs a counted one, and that
 * does not follow later changes.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/presenters/IPresenter.h"
#include "match3/levels/requirements/Requirement.h"

#include <string>

namespace Morvane::Engine {
class TextLabel;
}

namespace Morvane::Match3 {

/// How many a goal asks for, before the level begins.
class CountedRequirementCounterPresenter final : public Core::BaseBehaviour, public Core::IPresenter<Requirement> {
public:
    static void Describe(Engine::TypeBuilder<CountedRequirementCounterPresenter>& type);

    void Initialize(Requirement& requirement) override;

private:
    // {0} is the required count, the one value that is handed to the format.
    std::string _format = "{0}";
    Engine::Ref<Engine::TextLabel> _counterText;
};

}

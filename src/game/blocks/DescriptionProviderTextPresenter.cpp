/*
 * Localizes the model's description and writes it into the label on the same object. It does so
 * again whenever the localization changes, so the text follows the language.
 */
#include "game/blocks/DescriptionProviderTextPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"

namespace Morvane::Game {

REGISTER_TYPE(DescriptionProviderTextPresenter);

void DescriptionProviderTextPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_localizationSystem);
}

void DescriptionProviderTextPresenter::OnModelAttached()
{
    // Needs the injected system, so injection must come before a model is attached.
    _localizationSystem->LocalizationChanged.Add(WhilePresenting(this), &DescriptionProviderTextPresenter::UpdateModel);
}

void DescriptionProviderTextPresenter::UpdateModel()
{
    // The object must carry a TextLabel.
    GetObject().Get<Engine::TextLabel>()->SetText(
        _localizationSystem->Localize(GetSourceModel()->GetDescription(), this));
}

}

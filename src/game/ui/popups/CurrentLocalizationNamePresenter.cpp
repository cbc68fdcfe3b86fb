/*
 * Writes the current language's own name on the label, and leaves the label alone while no
 * language is known.
 */
#include "game/ui/popups/CurrentLocalizationNamePresenter.h"

#include "core/presentation/localisation/LocalizationSystem.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"

namespace Morvane::Game {

REGISTER_TYPE(CurrentLocalizationNamePresenter);

void CurrentLocalizationNamePresenter::OnLocalizationChanged()
{
    if (const auto* language = GetLocalizationSystem().GetCurrentLocalizationInfo())
        GetObject().Get<Engine::TextLabel>()->SetText(language->NonLocalizedName);
}

}

/*
 * Looks up the text of the current level when the localization changes and sets it on the label of
 * the same object.
 */
#include "match3/tutorial/presenters/LevelNewsText.h"

#include "core/app/di/DependencyContainer.h"
#include "core/presentation/localisation/LocalizationSystem.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/TextLabel.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"

namespace Morvane::Match3 {

REGISTER_TYPE(LevelNewsText);

void LevelNewsText::InjectDependencies(Core::DependencyContainer& container)
{
    LocalizatorBase::InjectDependencies(container);
    _currentLevel = container.Resolve<ICurrentLevelInfoProvider>();
}

void LevelNewsText::OnLocalizationChanged()
{
    const std::string& level = _currentLevel->GetCurrentLevelReference().GetName();
    const auto label = GetObject().Get<Engine::TextLabel>();
    // A name such as "levels/intro" gives "tutorial.intro". Without a slash rfind returns npos,
    // which plus 1 wraps to 0, so the whole name is used.
    label->SetText(GetLocalizationSystem().Localize("tutorial." + level.substr(level.rfind('/') + 1), label.Get()));
}

}

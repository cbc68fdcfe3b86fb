/*
 * Turns the chip tag of a goal into a picture through the icon settings. A running goal is reduced
 * to its base requirement and goes the same way.
 */
#include "match3/presentation/hud/ChipGoalIconPresenter.h"

#include "engine/TypeBuilder.h"
#include "engine/ui/Image.h"
#include "match3/levels/requirements/ChipRequirement.h"
#include "match3/presentation/hud/ChipTagIconSettings.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ChipGoalIconPresenter);

void ChipGoalIconPresenter::Describe(Engine::TypeBuilder<ChipGoalIconPresenter>& type)
{
    type.Field("_icon", &ChipGoalIconPresenter::_icon)
        .Field("_chipTagIconSettings", &ChipGoalIconPresenter::_chipTagIconSettings);
}

void ChipGoalIconPresenter::Initialize(Requirement& requirement)
{
    // GetIcon can give none for a tag; SetPicture is called with that as well.
    if (const auto* goal = dynamic_cast<ChipRequirement*>(&requirement))
        _icon->SetPicture(_chipTagIconSettings->GetIcon(goal->GetRequiredChipTag()));
}

}

/*
 * Registers the settings of the tutorial steps and describes their fields to the engine's type
 * system. The common fields are described once, for the base asset, and the assets with fields of
 * their own refer to that through Base. The strings are separate from the members, so renaming a
 * member doesn't change them.
 */
#include "game/progression/tutorial/MetaTutorialAssets.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Game {

// This one adds no field and has no Describe of its own. The base asset is described below but not
// registered.
REGISTER_TYPE(MetaWaitForInputAsset);
REGISTER_TYPE(MetaWaitForButtonPressAsset);
REGISTER_TYPE(WaitForTapGestureAsset);
REGISTER_TYPE(WaitForEventAsset);
REGISTER_TYPE(LockQuestButtonStateAsset);

void BaseMetaTutorialAsset::Describe(Engine::TypeBuilder<BaseMetaTutorialAsset>& type)
{
    type.Field("_tutorialTemplate", &BaseMetaTutorialAsset::_tutorialTemplate)
        .Field("_parentId", &BaseMetaTutorialAsset::_parentId)
        .Field("_lockInput", &BaseMetaTutorialAsset::_lockInput);
}

void MetaWaitForButtonPressAsset::Describe(Engine::TypeBuilder<MetaWaitForButtonPressAsset>& type)
{
    type.Base<BaseMetaTutorialAsset>().Field("_buttonId", &MetaWaitForButtonPressAsset::_buttonId);
}

void WaitForTapGestureAsset::Describe(Engine::TypeBuilder<WaitForTapGestureAsset>& type)
{
    type.Base<BaseMetaTutorialAsset>().Field("_tapGestureId", &WaitForTapGestureAsset::_tapGestureId);
}

void WaitForEventAsset::Describe(Engine::TypeBuilder<WaitForEventAsset>& type)
{
    type.Base<BaseMetaTutorialAsset>().Field("_event", &WaitForEventAsset::_event);
}

void LockQuestButtonStateAsset::Describe(Engine::TypeBuilder<LockQuestButtonStateAsset>& type)
{
    // A new setting needs a line here as well as a member, like these two.
    type.Base<BaseMetaTutorialAsset>()
        .Field("_questPopupReference", &LockQuestButtonStateAsset::_questPopupReference)
        .Field("_unlockedItemIndex", &LockQuestButtonStateAsset::_unlockedItemIndex);
}

}

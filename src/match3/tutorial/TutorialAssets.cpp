/*
 * Registers the settings of the tutorial steps and ties their private fields to names for the type
 * builder. Each Describe names just the fields of its own class and takes those of the waiting
 * base through Base. The names are plain strings, so renaming a member does not rename its field.
 */
#include "match3/tutorial/TutorialAssets.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

// The two base classes are not registered, as they serve only to be derived from.
REGISTER_TYPE(WaitForMoveAsset);
REGISTER_TYPE(WaitForActivationAsset);
REGISTER_TYPE(WaitForInputOnCellAsset);
REGISTER_TYPE(WaitForInputAsset);
REGISTER_TYPE(WaitForBoosterActivateAsset);
REGISTER_TYPE(GiveProductPackOnBoosterUseAsset);
REGISTER_TYPE(WaitForButtonPressAsset);
REGISTER_TYPE(WaitForFieldStabilizationAsset);

// The hint and the controls mode are described once here for all waiting steps.
// WaitForBoosterActivateAsset and WaitForButtonPressAsset add no fields to them.
void BaseWaitingTutorialAsset::Describe(Engine::TypeBuilder<BaseWaitingTutorialAsset>& type)
{
    type.Field("_hintTemplate", &BaseWaitingTutorialAsset::_hintTemplate)
        .Field("_mode", &BaseWaitingTutorialAsset::_mode);
}

void WaitForMoveAsset::Describe(Engine::TypeBuilder<WaitForMoveAsset>& type)
{
    type.Base<BaseWaitingTutorialAsset>()
        .Field("_moveCellsCoordinates", &WaitForMoveAsset::_moveCellsCoordinates)
        .Field("_highlightingCellsCoordinates", &WaitForMoveAsset::_highlightingCellsCoordinates)
        .Field("_highlightChipTag", &WaitForMoveAsset::_highlightChipTag);
}

void WaitForActivationAsset::Describe(Engine::TypeBuilder<WaitForActivationAsset>& type)
{
    // The cell to activate is kept apart from the highlighted ones, so the list may hold more
    // cells or other ones.
    type.Base<BaseWaitingTutorialAsset>()
        .Field("_activationCellCoordinate", &WaitForActivationAsset::_activationCellCoordinate)
        .Field("_highlightingCellsCoordinates", &WaitForActivationAsset::_highlightingCellsCoordinates);
}

void WaitForInputOnCellAsset::Describe(Engine::TypeBuilder<WaitForInputOnCellAsset>& type)
{
    type.Base<BaseWaitingTutorialAsset>().Field("_cellCoordinates", &WaitForInputOnCellAsset::_cellCoordinates);
}

void WaitForInputAsset::Describe(Engine::TypeBuilder<WaitForInputAsset>& type)
{
    type.Base<BaseWaitingTutorialAsset>()
        .Field("_delay", &WaitForInputAsset::_delay)
        .Field("_highlightChipTag", &WaitForInputAsset::_highlightChipTag);
}

void GiveProductPackOnBoosterUseAsset::Describe(Engine::TypeBuilder<GiveProductPackOnBoosterUseAsset>& type)
{
    type.Base<BaseWaitingTutorialAsset>().Field("_pack", &GiveProductPackOnBoosterUseAsset::_pack);
}

void WaitForFieldStabilizationAsset::Describe(Engine::TypeBuilder<WaitForFieldStabilizationAsset>& type)
{
    // There is no Base call, because this step derives directly from BaseTutorialAsset and so has
    // neither hint nor mode.
    type.Field("_order", &WaitForFieldStabilizationAsset::_order);
}

}

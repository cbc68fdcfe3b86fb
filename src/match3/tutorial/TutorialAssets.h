#pragma once

#include "core/app/BaseScriptableObject.h"
#include "core/app/controls/GameControlsMode.h"
#include "core/state/items/ProductPack.h"
#include "engine/SceneObject.h"
#include "engine/Vector.h"
#include "match3/board/BoardOrders.h"
#include "match3/board/chip/ChipTag.h"

#include <vector>

namespace Morvane::Match3 {

/// The settings of one step of a tutorial. Cells are named by their place on the whole board.
class BaseTutorialAsset : public Core::BaseScriptableObject { };

class BaseWaitingTutorialAsset : public BaseTutorialAsset {
public:
    static void Describe(Engine::TypeBuilder<BaseWaitingTutorialAsset>& type);

    /// With a tutorial presenter on its root.
    const Engine::Ref<Engine::SceneObject>& GetHintTemplate() const { return _hintTemplate; }
    /// Enabled while the step runs; none: the controls stay as they are.
    const Core::GameControlsModeRef& GetMode() const { return _mode; }

private:
    Engine::Ref<Engine::SceneObject> _hintTemplate;
    Core::GameControlsModeRef _mode;
};

class WaitForMoveAsset final : public BaseWaitingTutorialAsset {
public:
    static void Describe(Engine::TypeBuilder<WaitForMoveAsset>& type);

    /// From where to where the chip is moved.
    const std::vector<Engine::Vector2Int>& GetMoveCellsCoordinates() const { return _moveCellsCoordinates; }
    const std::vector<Engine::Vector2Int>& GetHighlightingCellsCoordinates() const
    {
        return _highlightingCellsCoordinates;
    }
    const Engine::AssetRef<ChipTag>& GetHighlightChipTag() const { return _highlightChipTag; }

private:
    std::vector<Engine::Vector2Int> _moveCellsCoordinates;
    std::vector<Engine::Vector2Int> _highlightingCellsCoordinates;
    Engine::AssetRef<ChipTag> _highlightChipTag; ///< all such chips are highlighted too
};

class WaitForActivationAsset final : public BaseWaitingTutorialAsset {
public:
    static void Describe(Engine::TypeBuilder<WaitForActivationAsset>& type);

    Engine::Vector2Int GetActivationCellCoordinate() const { return _activationCellCoordinate; }
    const std::vector<Engine::Vector2Int>& GetHighlightingCellsCoordinates() const
    {
        return _highlightingCellsCoordinates;
    }

private:
    Engine::Vector2Int _activationCellCoordinate;
    std::vector<Engine::Vector2Int> _highlightingCellsCoordinates;
};

class WaitForInputOnCellAsset final : public BaseWaitingTutorialAsset {
public:
    static void Describe(Engine::TypeBuilder<WaitForInputOnCellAsset>& type);

    Engine::Vector2Int GetCellCoordinates() const { return _cellCoordinates; }

private:
    Engine::Vector2Int _cellCoordinates;
};

class WaitForInputAsset final : public BaseWaitingTutorialAsset {
public:
    static void Describe(Engine::TypeBuilder<WaitForInputAsset>& type);

    /// In seconds: a player who is still busy with something else shall not miss the hint.
    float GetDelay() const { return _delay; }
    /// None: the board is not dimmed.
    const Engine::AssetRef<ChipTag>& GetHighlightChipTag() const { return _highlightChipTag; }

private:
    float _delay = 0;
    Engine::AssetRef<ChipTag> _highlightChipTag;
};

class WaitForBoosterActivateAsset final : public BaseWaitingTutorialAsset { };

class GiveProductPackOnBoosterUseAsset final : public BaseWaitingTutorialAsset {
public:
    static void Describe(Engine::TypeBuilder<GiveProductPackOnBoosterUseAsset>& type);

    const Engine::AssetRef<Core::ProductPack>& GetProductPack() const { return _pack; }

private:
    Engine::AssetRef<Core::ProductPack> _pack;
};

class WaitForButtonPressAsset final : public BaseWaitingTutorialAsset { };

class WaitForFieldStabilizationAsset final : public BaseTutorialAsset {
public:
    static void Describe(Engine::TypeBuilder<WaitForFieldStabilizationAsset>& type);

    const FieldStabilizationOrder& GetOrder() const { return _order; }

private:
    FieldStabilizationOrder _order;
};

}

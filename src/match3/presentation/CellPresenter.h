#pragma once

#include "core/app/BaseBehaviour.h"
#include "match3/board/cell/ICellPresenter.h"

namespace Morvane::Match3 {

/// A cell's view: the tile behind the chip, in one of two shades by turns.
class CellPresenter final : public Core::BaseBehaviour, public ICellPresenter {
public:
    static void Describe(Engine::TypeBuilder<CellPresenter>& type);

    Engine::Ref<CellComponent> GetCell() const override { return _cell; }

private:
    void OnStart() override;

    Engine::Ref<CellComponent> _cell;
    Engine::Ref<Engine::SceneObject> _evenTile;
    Engine::Ref<Engine::SceneObject> _oddTile;
};

}

/*
 * Builds the frame once, when the level is built, after registering itself as a build stage in
 * Init. It walks over the points between cells, sums up the corners that the surrounding cells
 * contribute, and creates a sprite under the grid's object wherever the sum isn't zero.
 */
#include "match3/presentation/BezelPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/SpriteRenderer.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/levels/ILevelBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BezelPresenter);

void BezelPresenter::Describe(Engine::TypeBuilder<BezelPresenter>& type)
{
    type.Field("_pieces", &BezelPresenter::_pieces);
}

void BezelPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    _grid = container.Resolve<GridSystem>();
    _levelBuilder = container.Resolve<ILevelBuilder>();
}

void BezelPresenter::Init() { _levelBuilder->RegisterBuildStage(*this); }

void BezelPresenter::Dispose()
{
    if (_levelBuilder)
        _levelBuilder->UnregisterBuildStage(*this);
}

void BezelPresenter::OnLevelBuilt()
{
    // The bounds are inclusive because 8 cells in a row have 9 points, 0 to 8.
    for (int y = 0; y <= _grid->GetHeight(); ++y)
        for (int x = 0; x <= _grid->GetWidth(); ++x)
            if (const int corners = GetCorners({ x, y }))
                PaintPiece({ x, y }, corners);
}

int BezelPresenter::GetCorners(Engine::Vector2Int point) const
{
    // Points on the rim ask for cells outside the board, such as (-1,-1), which must come back
    // empty. At (0,0) just the cell (0,0) can count, which gives BottomLeft, 8.
    const auto has = [&](int x, int y) { return bool(_grid->GetCell(point + Engine::Vector2Int { x, y })); };
    return (has(0, -1) ? TopLeft : 0) | (has(-1, -1) ? TopRight : 0) | (has(-1, 0) ? BottomRight : 0) |
        (has(0, 0) ? BottomLeft : 0);
}

void BezelPresenter::PaintPiece(Engine::Vector2Int point, int corners)
{
    auto& piece = Engine::SceneObject::Create("Bezel", &_grid->GetObject());
    piece.GetTransform().SetLocalPosition({ float(point.X) - 0.5f, float(point.Y) - 0.5f });
    auto& renderer = piece.Add<Engine::SpriteRenderer>();
    // Sums start at 1 and the list at 0, so 8 takes the piece at index 7. A list that is too short
    // throws.
    renderer.SetPicture(_pieces.at(size_t(corners) - 1));
    renderer.SetSize({ 1, 1 });
    renderer.SetSortingOrder(-1);
}

}

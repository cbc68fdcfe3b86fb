/*
 * Keeps a tile and a sprite renderer for each place that has been drawn on. SetTile creates the
 * renderer at first use and reuses it later; an emptied place keeps its renderer, switched off,
 * until ClearAllTiles. Tiles are kept as pointers, so the brush's list of pieces must stay in
 * place while the map shows them.
 */
#include "match3/presentation/BezelTilemap.h"

#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/graphics/SpriteRenderer.h"
#include "match3/presentation/BezelBrush.h"
#include "match3/presentation/ViewDetachedMaterialProvider.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BezelTilemap);

void BezelTilemap::Describe(Engine::TypeBuilder<BezelTilemap>& type)
{
    type.Field("_sortingLayer", &BezelTilemap::_sortingLayer)
        .Field("_sortingOrder", &BezelTilemap::_sortingOrder)
        .Field("_clipping", &BezelTilemap::_clipping);
}

void BezelTilemap::SetVisible(bool isVisible) const
{
    // Emptied places stay off even when the map is shown.
    for (const auto& [position, place] : _places)
        if (place.Renderer)
            place.Renderer->SetEnabled(isVisible && place.Renderer->GetPicture());
}

const BezelTile* BezelTilemap::GetTile(Engine::Vector2Int position) const
{
    const auto found = _places.find({ position.X, position.Y });
    return found == _places.end() ? nullptr : found->second.Tile;
}

void BezelTilemap::SetTile(Engine::Vector2Int position, const BezelTile* tile)
{
    const auto* previous = GetTile(position);
    // Tiles are compared by address. Setting the same one again raises no event and doesn't roll
    // for another picture, and emptying an unused place creates nothing.
    if (tile == previous)
        return;
    // Raised before the change, so a listener that calls GetTile still gets the previous tile.
    TileChanging.Raise(position, previous, tile);
    auto& place = _places[{ position.X, position.Y }];
    place.Tile = tile;
    if (!place.Renderer)
        place.Renderer = CreateRenderer(position);
    place.Renderer->SetPicture(tile ? tile->ChooseSprite() : nullptr);
    place.Renderer->SetEnabled(IsActiveAndEnabled() && place.Renderer->GetPicture()); // it would be a plain square
}

Engine::Ref<Engine::SpriteRenderer> BezelTilemap::CreateRenderer(Engine::Vector2Int position) const
{
    auto& object = Engine::SceneObject::Create("Tile", &GetObject());
    // Places are corners of cells: (3,2) lies at (2.5,1.5), the lower left corner of a unit cell
    // centred on (3,2).
    object.GetTransform().SetLocalPosition({ float(position.X) - 0.5f, float(position.Y) - 0.5f });
    auto& renderer = object.Add<Engine::SpriteRenderer>();
    renderer.SetSize({ 1, 1 });
    renderer.SetSorting(_sortingLayer, _sortingOrder);
    if (_clipping)
        _clipping->AddRenderer(renderer);
    return renderer;
}

// The piece isn't entered in _places, so GetTile doesn't know it and ClearAllTiles leaves it;
// removing it is up to the caller. It shows the default sprite, without a roll.
Engine::SpriteRenderer& BezelTilemap::AddPiece(Engine::Vector2Int position, const BezelTile& tile) const
{
    auto& renderer = *CreateRenderer(position);
    renderer.SetPicture(tile.DefaultSprite);
    return renderer;
}

void BezelTilemap::ClearAllTiles()
{
    // The renderers' objects go first, as clearing the places drops the references to them.
    // TileChanging isn't raised.
    for (const auto& [position, place] : _places)
        if (place.Renderer)
            place.Renderer->GetObject().Destroy();
    _places.clear();
}

void BezelTilemap::SetTileAlpha(Engine::Vector2Int position, float alpha)
{
    const auto found = _places.find({ position.X, position.Y });
    // Just the alpha changes, and SetTile doesn't touch the colour, so it outlasts a change of
    // tile.
    if (found != _places.end() && found->second.Renderer)
        found->second.Renderer->SetColor(found->second.Renderer->GetColor().WithAlpha(alpha));
}

void BezelTilemap::SetAlpha(float alpha)
{
    for (const auto& [position, place] : _places)
        SetTileAlpha({ position.first, position.second }, alpha);
}

}

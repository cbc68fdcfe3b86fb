/*
 * Collects the tile changes of a frame and starts at most one fade for each position in the late
 * update. The old tile is put back as a separate piece, which is destroyed when the tween is
 * complete.
 */
#include "match3/presentation/TilemapFader.h"

#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/Tween.h"
#include "engine/graphics/SpriteRenderer.h"
#include "match3/presentation/BezelBrush.h"
#include "match3/presentation/BezelTilemap.h"

namespace Morvane::Match3 {

REGISTER_TYPE(TilemapFader);

void TilemapFader::Describe(Engine::TypeBuilder<TilemapFader>& type)
{
    type.Field("_debrisFadingTime", &TilemapFader::_debrisFadingTime);
}

void TilemapFader::OnEnabled()
{
    _tilemap = GetObject().Get<BezelTilemap>();
    _tilemap->TileChanging.Add(WhileEnabled(this), &TilemapFader::OnTileChanging);
}

void TilemapFader::OnTileChanging(Engine::Vector2Int position, const BezelTile* previous)
{
    // Keeps the first entry: if A becomes B and then C in one frame, the fade starts from A. The
    // tile must live until OnLateUpdate reads it.
    _changes.try_emplace({ position.X, position.Y }, previous);
}

void TilemapFader::OnLateUpdate()
{
    // Emptied before the loop, so changes that come in meanwhile wait for the next round.
    for (const auto& [position, previous] : std::exchange(_changes, {}))
        if (previous && previous->DefaultSprite && _tilemap->IsActiveAndEnabled())
            Fade({ position.first, position.second }, *previous);
}

void TilemapFader::Fade(Engine::Vector2Int position, const BezelTile& previous)
{
    const Engine::Ref debris(_tilemap->AddPiece(position, previous));
    const auto* tile = _tilemap->GetTile(position);
    // True when the new tile has all corners of the old: from {1, 2} to {1, 2, 3} the new tile
    // fades in, from {1, 2} to {1} the old piece fades out.
    const bool isGrowing = tile && (ResetUnusedBits(previous.CornerType) & ~tile->CornerType) == CellCornerType();
    const Engine::Handler<float> fade(*this, [this, position, debris, isGrowing](float part) {
        if (isGrowing)
            _tilemap->SetTileAlpha(position, part);
        else if (debris)
            debris->SetColor(debris->GetColor().WithAlpha(1 - part));
    });
    // Applied at once, so the starting alpha does not wait for the tween's first step.
    fade(0);
    Engine::Tweens::Change(*debris, 0.f, 1.f, _debrisFadingTime, fade).WhenCompleted({ *debris, [debris] {
                                                                                          debris->GetObject().Destroy();
                                                                                      } });
}

}

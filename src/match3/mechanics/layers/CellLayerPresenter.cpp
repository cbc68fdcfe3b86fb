/*
 * Shows a layer's health as a sprite, and its hits and end as clips, sounds and effects. On waking
 * it finds the layer among its parents and follows HealthChanged and Destroying. A hit that leaves
 * some health is shown at once in OnHealthChanged; for the last one only the sound is played
 * there, and ShowEnd does the rest while it holds back the layer's destruction.
 */
#include "match3/mechanics/layers/CellLayerPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/PlayToEnd.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/sound/AudioSource.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/mechanics/layers/CellLayer.h"
#include "match3/presentation/BezelBrush.h"
#include "match3/presentation/BezelSystem.h"
#include "match3/rules/feedback/Match3Sounds.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(CellLayerPresenter);

void CellLayerPresenter::Look::Describe(Engine::TypeBuilder<Look>& type)
{
    type.Field("health", &Look::Health).Field("sprite", &Look::Sprite).Field("effect", &Look::Effect);
}

void CellLayerPresenter::Describe(Engine::TypeBuilder<CellLayerPresenter>& type)
{
    type.Field("_info", &CellLayerPresenter::_info)
        .Field("_bezelBrush", &CellLayerPresenter::_bezelBrush)
        .Field("_spriteRenderer", &CellLayerPresenter::_spriteRenderer)
        .Field("_hitSound", &CellLayerPresenter::_hitSound)
        .Field("_destroySound", &CellLayerPresenter::_destroySound);
}

void CellLayerPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    container.Resolve(_instantiator, _sounds, _bezelSystem);
}

void CellLayerPresenter::OnWake()
{
    _player = GetObject().Get<Engine::ClipPlayer>();
    _layer = GetObject().GetInParents<CellLayer>();
    _layer->HealthChanged.Add(this, &CellLayerPresenter::OnHealthChanged);
    _layer->Destroying.Add(this, &CellLayerPresenter::OnDestroying);
    ShowSprite(_layer->GetHealth());
}

// The frame needs the layer's cell, which a layer laid during play gets only after it has been
// instantiated.
void CellLayerPresenter::OnStart() { UpdateFrame(); }

void CellLayerPresenter::SetCovered(bool isCovered)
{
    _isCovered = isCovered;
    _spriteRenderer->SetEnabled(!isCovered);
    UpdateFrame();
}

void CellLayerPresenter::UpdateFrame() const
{
    if (!_bezelBrush)
        return;
    const auto place = _layer->GetCell()->GetGridPosition();
    // A covered layer and one without health are both taken out of the common frame, so a late
    // call while the end plays cannot paint it again.
    if (_isCovered || _layer->GetHealth() <= 0)
        _bezelSystem->Erase(_bezelBrush, place);
    else
        _bezelSystem->Paint(_bezelBrush, place);
}

void CellLayerPresenter::PlayShowAnimation() { _player->Play("appear"); }

bool CellLayerPresenter::IsAppearing() const
{
    return _player && _player->IsPlaying() && _player->GetPlaying() == _player->Find("appear");
}

const CellLayerPresenter::Look* CellLayerPresenter::FindLook(int health) const
{
    // Only an exact match counts: with entries for 1 and 2, health 3 has no look, and ShowSprite
    // then leaves the renderer without a picture.
    const auto found = std::ranges::find(_info, health, &Look::Health);
    return found == _info.end() ? nullptr : &*found;
}

void CellLayerPresenter::ShowSprite(int health)
{
    const auto* look = FindLook(health);
    _spriteRenderer->SetPicture(look ? look->Sprite : nullptr);
}

void CellLayerPresenter::OnHealthChanged(int previous, int health)
{
    _sounds->Play(health > 0 ? _hitSound : _destroySound);
    // The last sprite stays up for the closing clip, which starts with Destroying.
    if (health <= 0)
        return;
    // The effect belongs to the health that was lost: a fall from 3 to 1 shows that of 3 alone. A
    // rise shows none.
    if (const auto* look = FindLook(previous); look && look->Effect && health < previous)
        _instantiator->Instantiate(*look->Effect, GetTransform().GetPosition());
    ShowSprite(health);
    _player->Play("hit");
}

void CellLayerPresenter::OnDestroying(Core::Hold& destruction) { Start(ShowEnd(ViewHold(*this, destruction))); }

Engine::Routine CellLayerPresenter::ShowEnd(ViewHold destruction)
{
    // The health is already zero here, so this erases the frame before the clip starts.
    UpdateFrame();
    co_await Engine::PlayToEnd(_player, "break");
    // The entry for health 1 serves every end, even when one hit took the layer from 3 to 0.
    if (const auto* look = FindLook(1); look && look->Effect)
        _instantiator->Instantiate(*look->Effect, GetTransform().GetPosition());
    // Shrunk to nothing first, because the layer may stay a while if others still hold its
    // destruction.
    GetTransform().SetLocalScale({});
    destruction.Release();
}

}

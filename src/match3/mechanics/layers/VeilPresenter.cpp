/*
 * Draws the veil as a cloth over its cells, with a rope, a ring and a counter, and opens it after
 * the last chip has landed. OnWake subscribes to the veil; OnStart lays everything out from the
 * veil's cells, which must have been found by then. Each landing refreshes the counter, and
 * Consuming starts the Open routine, which keeps a hold on the veil until the animation is over,
 * so that the veil is not disposed of meanwhile.
 */
#include "match3/mechanics/layers/VeilPresenter.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/FormatText.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/animation/PlayToEnd.h"
#include "engine/animation/Tween.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/TextLabel.h"
#include "engine/sound/AudioSource.h"
#include "match3/board/GridSystem.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/mechanics/layers/CellLayerPresenter.h"
#include "match3/mechanics/layers/VeilComponent.h"
#include "match3/presentation/hud/ChipTagIconSettings.h"
#include "match3/rules/feedback/Match3Sounds.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(VeilPresenter);

namespace {

    // Smaller veils hide the top edge: 5 cells go without, 6 have it.
    constexpr size_t CellsWithTopEdge = 6;

    /// From the upper edge to the middle of the ring.
    float GetRopeLength(int rows)
    {
        // In cells, and at most half the veil's height: 2 rows give min(1.5, 1) = 1, 4 rows give
        // 1.5, and 10 rows give 3.5.
        const float longest = rows <= 5 ? 1.5f : rows <= 8 ? 2.5f : 3.5f;
        return std::min(longest, float(rows) / 2);
    }

    // Needs at least one cell, as the first one seeds both corners; OnStart turns back before this
    // if there is none.
    Engine::RectInt FindArea(const std::vector<Engine::Ref<CellComponent>>& cells)
    {
        auto min = cells.front()->GetGridPosition();
        auto max = min;
        for (const auto& cell : cells) {
            const auto position = cell->GetGridPosition();
            min = { std::min(min.X, position.X), std::min(min.Y, position.Y) };
            max = { std::max(max.X, position.X), std::max(max.Y, position.Y) };
        }
        // The upper corner is exclusive, hence the added 1: cells from (2, 3) to (4, 3) end at (5,
        // 4), an area of 3 by 1.
        return Engine::RectInt::Between(min, max + Engine::Vector2Int { 1, 1 });
    }

}

void VeilPresenter::Describe(Engine::TypeBuilder<VeilPresenter>& type)
{
    type.Base<BaseGridAnimatee>()
        .Field("_cloth", &VeilPresenter::_cloth)
        .Field("_topEdge", &VeilPresenter::_topEdge)
        .Field("_rope", &VeilPresenter::_rope)
        .Field("_cord", &VeilPresenter::_cord)
        .Field("_ring", &VeilPresenter::_ring)
        .Field("_icon", &VeilPresenter::_icon)
        .Field("_icons", &VeilPresenter::_icons)
        .Field("_counterText", &VeilPresenter::_counterText)
        .Field("_textFormat", &VeilPresenter::_textFormat)
        .Field("_veilDestructionParticle", &VeilPresenter::_veilDestructionParticle)
        .Field("_veilPullingUpDelay", &VeilPresenter::_veilPullingUpDelay)
        .Field("_consumeAnimationTime", &VeilPresenter::_consumeAnimationTime)
        .Field("_veilHeightDestructionOffset", &VeilPresenter::_veilHeightDestructionOffset)
        .Field("_hitSound", &VeilPresenter::_hitSound)
        .Field("_openSound", &VeilPresenter::_openSound);
}

void VeilPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    BoardPartPresenter::InjectDependencies(container);
    container.Resolve(_instantiator, _gridSystem, _sounds);
}

void VeilPresenter::OnWake()
{
    _veil = GetObject().GetInParents<VeilComponent>();
    _veil->RequiredChipsCountChanged.Add(this, &VeilPresenter::OnCountChanged);
    _veil->Consuming.Add(this, &VeilPresenter::OnConsuming);
}

void VeilPresenter::OnStart()
{
    if (_veil->GetCells().empty())
        return;
    _area = FindArea(_veil->GetCells());
    // Whole grid positions stand for cell centres, so half a cell comes off. Columns 2 to 4 have
    // their area's centre at 3.5, which becomes 3, the middle column.
    GetTransform().SetPosition(_gridSystem->GridToWorld(_area.GetCenter() - Engine::Vector2(0.5f, 0.5f)));
    _size = Engine::Vector2(_area.GetSize()) * _gridSystem->GetCellSize();
    _cloth->SetSize(_size);
    _topEdge->GetObject().SetActive(_veil->GetCells().size() >= CellsWithTopEdge);
    _topEdge->SetSize({ _size.X, _topEdge->GetSize().Y });
    _topEdge->GetTransform().SetLocalPosition({ 0, (_size.Y - _topEdge->GetSize().Y) / 2 });
    HangRope();
    _icon->SetPicture(_icons->GetIcon(_veil->GetChipToConsume()));
    UpdateCounterText();
    SetLayersCovered(true);
    JoinBoard(_area.GetMin());
}

void VeilPresenter::SetLayersCovered(bool areCovered) const
{
    // Looks the layers up anew on each call, so uncovering also reaches those that were laid since
    // the veil was covered.
    for (const auto& cell : _veil->GetCells())
        for (const auto& layer : cell->GetObject().GetAllInChildren<CellLayerPresenter>())
            layer->SetCovered(areCovered);
}

void VeilPresenter::HangRope()
{
    const float length = GetRopeLength(_area.Height) * _gridSystem->GetCellSize().Y;
    _rope->GetTransform().SetLocalPosition({ 0, _size.Y / 2 });
    // The cord's length is its X size. It hangs from the upper edge with its middle halfway down
    // and the ring at its end: a length of 3 puts them at -1.5 and -3.
    _cord->SetSize({ length, _cord->GetSize().Y });
    _cord->GetTransform().SetLocalPosition({ 0, -length / 2 });
    _ring->SetLocalPosition({ 0, -length });
}

Engine::Vector3 VeilPresenter::GetRingPosition() const { return _icon->GetTransform().GetPosition(); }

void VeilPresenter::UpdateCounterText()
{
    _counterText->GetObject().SetActive(_veil->GetChipsToUnlock() > 0);
    _counterText->SetText(Engine::FormatText(_textFormat, _veil->GetChipsToUnlock()));
}

void VeilPresenter::OnCountChanged()
{
    UpdateCounterText();
    // The last landing comes through here too, just before Consuming, so the opening animation
    // then takes over from this one.
    _rope->Play("hit");
    _sounds->Play(_hitSound);
}

void VeilPresenter::OnConsuming(Core::Hold& consumption) { Start(Open(ViewHold(*this, consumption))); }

Engine::Routine VeilPresenter::Open(ViewHold consumption)
{
    const auto end = _rope->Find("open");
    _rope->Play(end);
    co_await Engine::Seconds(_veilPullingUpDelay);
    _sounds->Play(_openSound);
    // Done before the cloth moves, so that the layers can already be seen as it rises.
    SetLayersCovered(false);
    // Taller veils take longer: with a time of 0.1 and 5 rows, the cloth needs 0.5 seconds.
    co_await Engine::Finished(Engine::Tweens::Change(
        *this, 0.f, 1.f, _consumeAnimationTime * float(_area.Height), { this, &VeilPresenter::PullUp }));
    // Particles appear along the top row alone, where the cloth has gathered. The area's upper
    // bound is exclusive, so that row is one below it.
    for (const auto& cell : _veil->GetCells())
        if (cell->GetGridPosition().Y == _area.GetYMax() - 1)
            _instantiator->Instantiate(*_veilDestructionParticle, cell->GetTransform().GetPosition());
    for (const auto& part : { _cloth, _topEdge })
        part->GetObject().SetActive(false);
    // The rope's animation may outlast the cloth's, and releasing the hold any earlier would let
    // the veil go in the middle of it.
    co_await Engine::Until([&] { return _rope->GetPlaying() != end; });
    consumption.Release();
}

void VeilPresenter::PullUp(float part)
{
    const auto middle = GetTransform().GetPosition().Flat();
    const auto min = middle - _size / 2;
    const auto max = middle + _size / 2;
    // Measured from this object, not from the moving cloth, so the rectangle stays over the cells
    // while the cloth slides up past its edge.
    _cloth->Values.Set("_ClipRect", Engine::Vector4 { min.X, min.Y, max.X, max.Y });
    // A height of 4 with an offset of 0.5 lifts the cloth by 1.75 at half time and by 3.5 at the
    // end.
    _cloth->GetTransform().SetLocalPosition({ 0, (_size.Y - _veilHeightDestructionOffset) * part });
}

}

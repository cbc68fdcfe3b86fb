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
#include "match3/mechanics/layers/VeilComponent.h"
#include "match3/presentation/hud/ChipTagIconSettings.h"
#include "match3/rules/feedback/Match3Sounds.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(VeilPresenter);

namespace {

    Engine::RectInt FindArea(const std::vector<Engine::Ref<CellComponent>>& cells)
    {
        auto min = cells.front()->GetGridPosition();
        auto max = min;
        for (const auto& cell : cells) {
            const auto position = cell->GetGridPosition();
            min = { std::min(min.X, position.X), std::min(min.Y, position.Y) };
            max = { std::max(max.X, position.X), std::max(max.Y, position.Y) };
        }
        return Engine::RectInt::Between(min, max + Engine::Vector2Int { 1, 1 });
    }

}

void VeilPresenter::Describe(Engine::TypeBuilder<VeilPresenter>& type)
{
    type.Base<BaseGridAnimatee>()
        .Field("_cloth", &VeilPresenter::_cloth)
        .Field("_ring", &VeilPresenter::_ring)
        .Field("_icon", &VeilPresenter::_icon)
        .Field("_icons", &VeilPresenter::_icons)
        .Field("_counterText", &VeilPresenter::_counterText)
        .Field("_textFormat", &VeilPresenter::_textFormat)
        .Field("_veilDestructionParticle", &VeilPresenter::_veilDestructionParticle)
        .Field("_consumeAnimationTime", &VeilPresenter::_consumeAnimationTime)
        .Field("_hitSound", &VeilPresenter::_hitSound)
        .Field("_openSound", &VeilPresenter::_openSound);
}

void VeilPresenter::InjectDependencies(Core::DependencyContainer& container)
{
    BoardPartPresenter::InjectDependencies(container);
    _instantiator = container.Resolve<Core::Instantiator>();
    _gridSystem = container.Resolve<GridSystem>();
    _sounds = container.Resolve<Match3Sounds>();
}

void VeilPresenter::OnWake()
{
    _veil = GetObject().GetInParents<VeilComponent>();
    _veil->RequiredChipsCountChanged.Add(this, &VeilPresenter::OnCountChanged);
    _veil->Consuming.Add(this, &VeilPresenter::OnConsuming);
}

void VeilPresenter::OnStart()
{
    _area = FindArea(_veil->GetCells());
    GetTransform().SetPosition(_gridSystem->GridToWorld(_area.GetCenter() - Engine::Vector2(0.5f, 0.5f)));
    PullUp(0);
    _icon->SetPicture(_icons->GetIcon(_veil->GetChipToConsume()));
    UpdateCounterText();
    JoinBoard(_area.GetMin());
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
    _ring->Play("hit");
    _sounds->Play(_hitSound);
}

void VeilPresenter::OnConsuming(Core::Hold& consumption) { Start(Open(ViewHold(*this, consumption))); }

Engine::Routine VeilPresenter::Open(ViewHold consumption)
{
    co_await Engine::PlayToEnd(_ring, "open");
    _sounds->Play(_openSound);
    co_await Engine::Finished(Engine::Tweens::Change(
        *this, 0.f, 1.f, _consumeAnimationTime * float(_area.Height), { this, &VeilPresenter::PullUp }));
    for (const auto& cell : _veil->GetCells())
        if (cell->GetGridPosition().Y == _area.GetYMax() - 1)
            _instantiator->Instantiate(*_veilDestructionParticle, cell->GetTransform().GetPosition());
    consumption.Release();
}

void VeilPresenter::PullUp(float part)
{
    constexpr float RolledUp = 0.5f;
    const auto size = Engine::Vector2(_area.GetSize()) * _gridSystem->GetCellSize();
    const float height = RolledUp + (size.Y - RolledUp) * (1 - part);
    _cloth->SetSize({ size.X, height });
    _cloth->GetTransform().SetLocalPosition({ 0, (size.Y - height) / 2 });
}

}

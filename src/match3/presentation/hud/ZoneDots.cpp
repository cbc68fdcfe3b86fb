/*
 * Creates one dot for each zone at the start and repaints them whenever the move to another zone
 * is announced.
 */
#include "match3/presentation/hud/ZoneDots.h"

#include "core/app/di/DependencyContainer.h"
#include "core/app/di/Instantiator.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/GridZoneSystem.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ZoneDots);

void ZoneDots::Describe(Engine::TypeBuilder<ZoneDots>& type)
{
    type.Field("_dot", &ZoneDots::_dot).Field("_reached", &ZoneDots::_reached);
}

void ZoneDots::InjectDependencies(Core::DependencyContainer& container) { container.Resolve(_zones, _instantiator); }

void ZoneDots::OnStart()
{
    // The second condition leaves a single zone without dots: 1 zone gives none, 3 give three.
    for (int i = 0; i < _zones->GetZonesCount() && _zones->GetZonesCount() > 1; ++i)
        _dots.push_back(_instantiator->Instantiate(_dot, &GetObject(), Engine::Placement::KeepLocal));
    _zones->MovingToNextZone.Add(this, &ZoneDots::Update);
    Update();
}

void ZoneDots::Update()
{
    // Zones count from 0: with 3 dots and current zone 1, dots 0 and 1 are filled and dot 2 gets
    // the template's picture.
    for (int i = 0; i < int(_dots.size()); ++i)
        _dots[size_t(i)]->SetPicture(i <= _zones->GetCurrentZone() ? _reached : _dot->GetPicture());
}

}

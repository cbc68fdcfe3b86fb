/*
 * Describes the line breaker's settings to the engine and looks up the missile's appearance for a
 * direction. Values for the rays and values for their display share this one asset, so
 * LineBreakerLogic and LineMissilesPresentation work from the same numbers.
 */
#include "match3/specials/LineBreakingSettings.h"

#include "core/util/KeyValueList.h"
#include "engine/SceneObject.h"
#include "engine/TypeBuilder.h"
#include "match3/board/cell/CellProcessType.h"
#include "match3/board/chip/ChipTag.h"
#include "match3/board/impact/IHapticSystem.h"
#include "match3/board/impact/ImpactType.h"

#include <algorithm>

namespace Morvane::Match3 {

REGISTER_TYPE(LineBreakingSettings);

void LineBreakingSettings::MissileViewData::Describe(Engine::TypeBuilder<MissileViewData>& type)
{
    // The entries of MissilesViewData are described here on their own, since that list holds this
    // nested type and not plain values.
    type.Field("_directionType", &MissileViewData::DirectionType)
        .Field("_offset", &MissileViewData::Offset)
        .Field("_rotation", &MissileViewData::Rotation)
        .Field("_direction", &MissileViewData::Direction);
}

void LineBreakingSettings::Describe(Engine::TypeBuilder<LineBreakingSettings>& type)
{
    using Settings = LineBreakingSettings;
    // PerCellFlightDuration times the hits, while FlightDuration only sets how long a missile is
    // shown flying. Changing the second does not move the hits.
    type.Field("_perCellFlightDuration", &Settings::PerCellFlightDuration)
        .Field("_impactValue", &Settings::ImpactValue)
        .Field("_horizontalImpactType", &Settings::HorizontalImpactType)
        .Field("_verticalImpactType", &Settings::VerticalImpactType)
        .Field("_hapticImpactType", &Settings::HapticImpactType)
        .Field("_stoppingTag", &Settings::StoppingTag)
        .Field("_additionalCellLockDuration", &Settings::AdditionalCellLockDuration)
        .Field("_lineBreakerCellProcessType", &Settings::LineBreakerCellProcessType)
        .Field("_launchEffectPrefab", &Settings::LaunchEffectPrefab)
        .Field("_missilePrefab", &Settings::MissilePrefab)
        .Field("_spawnMissilesDelay", &Settings::SpawnMissilesDelay)
        .Field("_visualizeMissilesDelay", &Settings::VisualizeMissilesDelay)
        .Field("_flightDuration", &Settings::FlightDuration)
        .Field("_horizontalEffectRotation", &Settings::HorizontalEffectRotation)
        .Field("_verticalEffectRotation", &Settings::VerticalEffectRotation)
        .Field("_missilesViewData", &Settings::MissilesViewData);
}

const LineBreakingSettings::MissileViewData& LineBreakingSettings::GetMissileView(BreakingDirection direction) const
{
    // The search goes in list order and ignores later duplicates: with entries for Right, Left and
    // Right, the third is never used.
    const auto found = std::ranges::find(MissilesViewData, direction, &MissileViewData::DirectionType);
    // Missing content is an error and not a default. LineMissilesPresentation asks only for rays
    // that have a missile object, so settings without a MissilePrefab get by without entries.
    if (found == MissilesViewData.end())
        throw Engine::KeyNotFoundError("A line breaker has no missile for this direction");
    // The reference points into MissilesViewData and holds only as long as that list is not
    // changed.
    return *found;
}

}

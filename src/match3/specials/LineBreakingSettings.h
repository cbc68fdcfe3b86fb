#pragma once

#include "engine/Asset.h"
#include "engine/Ref.h"
#include "match3/board/impact/ImpactTypeRef.h"
#include "match3/specials/BreakingDirection.h"

#include <vector>

namespace Morvane::Engine {
class SceneObject;
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {

class CellProcessType;
class ChipTag;
class HapticType;

/// How line breakers clear a row or a column, and how that looks.
class LineBreakingSettings final : public Engine::Asset {
public:
    /// How the missile looks that goes along with a ray.
    struct MissileViewData {
        static void Describe(Engine::TypeBuilder<MissileViewData>& type);

        BreakingDirection DirectionType = BreakingDirection::Right;
        Engine::Vector3 Offset; ///< from the chip, where it begins
        float Rotation = 0; ///< in degrees
        Engine::Vector2Int Direction; ///< of its flight, in cells
    };

    static void Describe(Engine::TypeBuilder<LineBreakingSettings>& type);

    /// The first one for the direction; content has one for each.
    const MissileViewData& GetMissileView(BreakingDirection direction) const;

    float PerCellFlightDuration = 0.12f;
    int ImpactValue = -1;
    ImpactTypeRef HorizontalImpactType;
    ImpactTypeRef VerticalImpactType;
    Engine::AssetRef<HapticType> HapticImpactType;
    Engine::AssetRef<ChipTag> StoppingTag; ///< a ray ends with the first chip that has it
    float AdditionalCellLockDuration = 0;
    Engine::AssetRef<CellProcessType> LineBreakerCellProcessType;

    Engine::Ref<Engine::SceneObject> LaunchEffectPrefab;
    Engine::Ref<Engine::SceneObject> MissilePrefab;
    float SpawnMissilesDelay = 0; ///< after the launch effect
    float VisualizeMissilesDelay = 0; ///< before they fly
    float FlightDuration = 1;
    float HorizontalEffectRotation = 0;
    float VerticalEffectRotation = 90;
    std::vector<MissileViewData> MissilesViewData;
};

}

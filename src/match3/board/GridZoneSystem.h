#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/controls/GameControlsMode.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/general/Token.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Event.h"
#include "engine/RectInt.h"
#include "engine/content/WiredEvent.h"
#include "match3/board/stabilization/IFieldDestabilizer.h"
#include "match3/levels/ILevelBuildStage.h"

#include <functional>
#include <string>
#include <vector>

namespace Morvane::Core {
class GameControlsSystem;
class Instantiator;
}

namespace Morvane::Match3 {

class FieldStabilizationSystem;
class GridSystem;
class GridZoneComponent;
class ILevelBuilder;
class IZoneGoals;
class LevelBuilderOriginsFactory;
class LevelRoot;
class Match3CameraAligner;

/// Knows which part of the board is in play. When no goal needs anything there any more, it pans to the next one.
/// A level without zones is one zone of the size of the board.
class GridZoneSystem final : public Core::BaseBehaviour,
                             public ILevelBuildStage,
                             public IFieldDestabilizer,
                             public Core::IInjectable,
                             public Core::IInitable,
                             public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<GridZoneSystem>& type);

    bool HasZones() const { return !_gridZones.empty(); }
    int GetZonesCount() const { return int(_gridZones.size()); }
    /// Counted from 0, in the order of play.
    int GetCurrentZone() const { return _currentZone; }
    Engine::RectInt GetCurrentActiveZoneRect() const;
    /// In the direction in which the board pans: the preview goes backwards. Empty at the end.
    Engine::RectInt GetNextActiveZoneRect() const { return GetActiveRect(_currentZone + GetStep()); }
    Engine::RectInt GetPreviousActiveZoneRect() const { return GetActiveRect(_currentZone - GetStep()); }
    /// Where the level's root must stand to have the zone in the middle.
    Engine::Vector3 GetWorldCenterOfZone(Engine::RectInt zone) const;
    /// Makes every zone but the first the current one in turn, last first: for what must hold in each of them.
    void VisitLaterZones(const std::function<void()>& visitor);

    /// Pans from the last zone to the first, so that the player sees the whole level once.
    void StartPreview();
    bool IsInPreview() const { return bool(_previewMode); }

    Engine::Event<> ChangedZone;
    Engine::Event<> FinishedPreview;
    Engine::Event<> MovingToNextZone;
    /// Whoever must finish something first holds the move up.
    Engine::Event<Core::Hold&> StartingMovingToNextZone;

    bool IsStable() const override { return !_previewMode && !_zoneChangingMode; }

    LevelBuilderStageOrder GetStageOrder() const override { return LevelBuilderStageOrder::GridZoneSystem; }
    void Sync(Core::State& state) override;
    void OnLevelBuilt() override;

private:
    /// How far the view reaches beyond the zone on each side.
    struct Margins {
        float Left = 0;
        float Right = 0;
        float Top = 0;
        float Bottom = 0;

        Margins operator+(const Margins& other) const;
        Margins operator-(const Margins& other) const;
        Margins operator*(float factor) const;
    };

    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void OnEnabled() override;
    void OnDisabled() override;
    void OnLateUpdate() override;

    int GetStep() const { return IsInPreview() ? -1 : 1; }
    Engine::RectInt GetActiveRect(int zone) const;
    Margins GetMargins(int zone) const;
    void ShowZone(int zone);

    void RequestCheck();
    void CheckMoveToNextZone();
    void ContinuePreview();
    void MoveToNextZone();
    void OnMoved();
    void ShowCenter(Engine::Vector3 center);
    void UpdateClipRect();

    Core::GameControlsModeRef _zoneChangingControlsMode;
    Core::GameControlsModeRef _previewControlsMode;
    Core::GameControlRef _movingBetweenZonesActivityControl;
    float _zoneMovingDelay = 1; ///< seconds for the margins, and for the way where the speed is negative
    float _zoneMovingSpeed = 8;
    std::string _worldClipRectName = "_worldClipRect";
    std::string _worldClipRectOffsetName = "_worldClipRectOffset";
    float _worldClipRectOffset = 0.1f;
    float _worldClipRectAlphaOffset = 0;
    float _wideWorldClipRectAlphaOffset = 0.5f;
    Engine::WiredEvent<> _movingToNextZoneEvent;

    Engine::Ref<ILevelBuilder> _levelBuilder;
    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Engine::Ref<LevelRoot> _levelRoot;
    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::AssetRef<LevelBuilderOriginsFactory> _origins;
    Engine::Ref<FieldStabilizationSystem> _fieldStabilizationSystem;
    Engine::Ref<Match3CameraAligner> _cameraAligner;
    Engine::Ref<IZoneGoals> _goals;

    std::vector<Engine::Ref<GridZoneComponent>> _gridZones; ///< in the order of play
    int _currentZone = 0;
    bool _hasBeenShown = false;
    Core::Token _previewMode;
    Core::Token _zoneChangingMode;
    Core::DeferredInvocation _move { [this] { MoveToNextZone(); } }; ///< held until everybody is ready
    bool _isCheckRequested = false;
    Engine::Vector3 _center; ///< the point of the world that the camera looks at
    Margins _margins;
};

}

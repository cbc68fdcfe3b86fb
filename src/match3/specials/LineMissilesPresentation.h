#pragma once

#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Asset.h"
#include "engine/Routine.h"
#include "engine/animation/Tween.h"
#include "match3/board/views/ViewHold.h"

#include <memory>
#include <vector>

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Match3 {

class GridSystem;
class LineBreakerLogic;
class LineBreakingSettings;

/// Lets a missile fly along with each ray of line breakers.
class LineMissilesPresentation final : public Engine::Object, public Core::IInjectable {
public:
    struct RayStart {
        std::shared_ptr<LineBreakerLogic> Ray;
        Engine::Vector3 Position;
    };

    explicit LineMissilesPresentation(Engine::AssetRef<LineBreakingSettings> settings);

    /// For a component of the caller to run. The rays start when their missiles are shown; what is hit there is held
    /// until all rays are done.
    Engine::Routine Launch(std::vector<RayStart> rays, ViewHold performImpacts, ViewHold impactEnd);
    /// At once, with all that it holds.
    void Clear();

private:
    struct Missile {
        std::shared_ptr<LineBreakerLogic> Ray;
        Engine::Ref<Engine::SceneObject> View;
        Engine::Tween Flight;
    };

    void InjectDependencies(Core::DependencyContainer& container) override;

    void ShowLaunchEffect(const RayStart& start) const;
    Engine::Ref<Engine::SceneObject> CreateMissile(const RayStart& start) const;
    Missile* FindMissile(const LineBreakerLogic& ray);

    void OnMissileLaunch(LineBreakerLogic& ray, float perCellDuration);
    void OnMissileExplode(LineBreakerLogic& ray);
    void OnRayPerformed(LineBreakerLogic& ray);
    void DisposeLater(const Engine::Ref<Engine::SceneObject>& missile, float seconds) const;

    Engine::AssetRef<LineBreakingSettings> _settings;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<GridSystem> _gridSystem;
    std::vector<Missile> _missiles; ///< of the rays that are not done yet
    ViewHold _performImpacts;
    ViewHold _impactEnd;
};

}

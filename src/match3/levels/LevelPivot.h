#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "engine/Vector.h"

namespace Morvane::Match3 {

class Match3CameraAligner;

/// Lets the object around the level follow the camera, so that whatever turns or grows that object does it around the
/// middle of the screen. The level itself stays where it is.
class LevelPivot final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<LevelPivot>& type);

    void SetLevelRootPivot(Engine::Vector3 cameraPosition);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnEnabled() override;
    void OnStart() override;
    void OnDisabled() override;

    Engine::Ref<Engine::SceneObject> _grid;
    Engine::Ref<Engine::SceneObject> _field;

    Engine::Ref<Match3CameraAligner> _cameraAligner;
    Engine::Vector3 _defaultPivot;
    Engine::Vector3 _defaultGridLocalPosition;
    Engine::Vector3 _defaultFieldLocalPosition;
};

}

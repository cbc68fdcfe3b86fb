#pragma once

#include "core/app/di/IInjectable.h"
#include "core/state/variables/DataVariableAssets.h"
#include "game/care/DraggedTool.h"
#include "match3/board/impact/HapticType.h"

namespace Morvane::Core {
class Instantiator;
}

namespace Morvane::Game {

class HapticSystem;

/// A toothbrush that leaves foam where teeth are dirty. Each bit of foam is a step towards clean teeth.
class ToothbrushController final : public DraggedTool, public Core::IInjectable {
public:
    static void Describe(Engine::TypeBuilder<ToothbrushController>& type);

    /// Foam has come to this piece of dirt.
    Engine::Event<Engine::SceneObject&> TrailLeft;
    /// It has met the tooth that hurts. There it leaves no foam, and for a moment nowhere.
    Engine::Event<> SeekToothTouched;

    /// Wherever it is; none when the teeth are clean.
    Engine::Ref<Engine::SceneObject> FindDirt() const { return FindNearest({ _dirtTag }, Everywhere); }
    /// From 0 to 1.
    float GetProgress() const { return _progressVariable->GetValue(); }

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnTransform() override;

    static constexpr float Everywhere = 1000;

    Engine::Ref<Engine::SceneObject> FindNearest(const std::vector<std::string>& tags, float distance) const;
    void LeaveTrail(Engine::SceneObject& dirt);

    Engine::Ref<Engine::Transform> _raycastPoint; ///< the middle of its bristles
    float _castRadius = 0;
    std::string _dirtTag; ///< of what sits on the teeth
    std::string _seekToothTag;
    Engine::Ref<Engine::SceneObject> _trailTemplate;
    float _particleSpawnDelay = 0.5f; ///< seconds between two trails
    Engine::AssetRef<Match3::HapticType> _reactHapticType; ///< felt at the tooth that hurts
    float _additionalDelayAfterReact = 0.3f; ///< seconds
    Engine::AssetRef<Core::DataVariableAssetFloat> _progressVariableAsset;
    float _step = 0.1f; ///< of the progress, for each trail

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<HapticSystem> _hapticSystem;
    Engine::Ref<Core::DataVariable<float>> _progressVariable;
    double _nextSpawnTime = 0;
};

}

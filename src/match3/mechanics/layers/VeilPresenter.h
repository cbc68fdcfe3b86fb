#pragma once

#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Asset.h"
#include "engine/RectInt.h"
#include "match3/board/views/ViewHold.h"
#include "match3/presentation/BoardPartPresenter.h"

#include <string>

namespace Morvane::Core {
class Instantiator;
}
namespace Morvane::Engine {
class AudioSource;
class ClipPlayer;
class SpriteRenderer;
class TextLabel;
}

namespace Morvane::Match3 {

class ChipTagIconSettings;
class GridSystem;
class Match3Sounds;
class VeilComponent;

/// The view of a veil: a cloth over its cells, and a ring on a rope that shows which chips it wants and how many. In
/// the end the cloth is pulled up, and vanishes behind its upper edge.
class VeilPresenter final : public BoardPartPresenter {
public:
    static void Describe(Engine::TypeBuilder<VeilPresenter>& type);

    /// Where the chips fly to.
    Engine::Vector3 GetRingPosition() const;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnWake() override;
    void OnStart() override;

    void SetLayersCovered(bool areCovered) const;
    void UpdateCounterText();
    void OnCountChanged();
    void OnConsuming(Core::Hold& consumption);
    Engine::Routine Open(ViewHold consumption);
    void HangRope();
    void PullUp(float part);

    Engine::Ref<Engine::SpriteRenderer> _cloth;
    Engine::Ref<Engine::SpriteRenderer> _topEdge; ///< only of larger ones
    Engine::Ref<Engine::ClipPlayer> _rope; ///< its clips: `hit` for each chip, and `open`
    Engine::Ref<Engine::SpriteRenderer> _cord;
    Engine::Ref<Engine::Transform> _ring;
    Engine::Ref<Engine::SpriteRenderer> _icon;
    Engine::AssetRef<ChipTagIconSettings> _icons;
    Engine::Ref<Engine::TextLabel> _counterText;
    std::string _textFormat = "{0}";
    Engine::Ref<Engine::SceneObject> _veilDestructionParticle; ///< along the upper row
    float _veilPullingUpDelay = 0.25f; ///< after the rope has begun
    float _consumeAnimationTime = 0.4f; ///< for each row
    float _veilHeightDestructionOffset = 0.25f; ///< that remains of the cloth in the end
    Engine::Ref<Engine::AudioSource> _hitSound;
    Engine::Ref<Engine::AudioSource> _openSound;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<GridSystem> _gridSystem;
    Engine::Ref<Match3Sounds> _sounds;

    Engine::Ref<VeilComponent> _veil;
    Engine::RectInt _area;
    Engine::Vector2 _size; ///< of the cloth
};

}

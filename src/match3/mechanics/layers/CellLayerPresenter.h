#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInjectable.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/graphics/Picture.h"
#include "match3/board/views/ViewHold.h"

#include <vector>

namespace Morvane::Core {
class Instantiator;
}
namespace Morvane::Engine {
class AudioSource;
class ClipPlayer;
class SpriteRenderer;
}

namespace Morvane::Match3 {

class BezelBrush;
class BezelSystem;
class CellLayer;
class Match3Sounds;

/// The view of a layer. Its clips, all of them optional: `appear`, `hit`, and `break`, which the end waits for.
class CellLayerPresenter final : public Core::BaseBehaviour, public Core::IInjectable {
public:
    /// What a layer looks like as long as it has this health, and what flies off when it loses it.
    struct Look {
        static void Describe(Engine::TypeBuilder<Look>& type);

        int Health = 1;
        Engine::AssetRef<Engine::Picture> Sprite;
        Engine::Ref<Engine::SceneObject> Effect;
    };

    static void Describe(Engine::TypeBuilder<CellLayerPresenter>& type);

    /// For layers that are laid in the running level.
    void PlayShowAnimation();
    bool IsAppearing() const;
    /// By something that is a little smaller than its cells: nothing may stick out.
    void SetCovered(bool isCovered);

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void OnWake() override;
    void OnStart() override;

    void UpdateFrame() const;
    const Look* FindLook(int health) const;
    void ShowSprite(int health);
    void OnHealthChanged(int previous, int health);
    void OnDestroying(Core::Hold& destruction);
    Engine::Routine ShowEnd(ViewHold destruction);

    std::vector<Look> _info;
    Engine::AssetRef<BezelBrush> _bezelBrush; ///< frames all such layers together; may be none
    Engine::Ref<Engine::SpriteRenderer> _spriteRenderer;
    Engine::Ref<Engine::AudioSource> _hitSound;
    Engine::Ref<Engine::AudioSource> _destroySound;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<Match3Sounds> _sounds;
    Engine::Ref<BezelSystem> _bezelSystem;

    Engine::Ref<CellLayer> _layer;
    Engine::Ref<Engine::ClipPlayer> _player;
    bool _isCovered = false;
};

}

#pragma once

#include "core/app/controls/GameControl.h"
#include "core/app/di/IDisposable.h"
#include "engine/Routine.h"
#include "match3/board/views/ViewHold.h"
#include "match3/presentation/BoardPartPresenter.h"

#include <string>

namespace Morvane::Core {
class GameControlsSystem;
class Instantiator;
class SkeletonIdleAnimationHandler;
}
namespace Morvane::Engine {
class AudioSource;
class ClipPlayer;
}

namespace Morvane::Match3 {

class BaseStubHolder;
class CellComponent;
class GridPresentersSorter;
class Match3Sounds;

/// The view of a blocker that covers several cells. Its clips are named by the health that is left, and a hit ends when
/// it has been shown. Now and then it stirs by itself, as when it is tapped. When the health is gone, the view leaves
/// the board and plays its end by itself.
class StubHolderPresenter : public BoardPartPresenter, public Core::IDisposable {
public:
    static void Describe(Engine::TypeBuilder<StubHolderPresenter>& type);

protected:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Dispose() override { LeaveBoard(); }
    void OnWake() override;
    void OnEnabled() override;
    void OnStart() override;
    void OnDisabled() override;

    /// None once the view has left the board.
    const Engine::Ref<BaseStubHolder>& GetHolder() const { return _holder; }
    Core::Instantiator& GetInstantiator() const { return *_instantiator; }

    virtual void OnImpacted(Core::Hold& impactEnd);
    /// The clip of a hit is over; the hit itself is not yet.
    virtual void OnHitShown() { }
    /// The clip of the end is over.
    virtual void OnEndShown() { }
    /// The health still has its old value.
    virtual const Engine::Ref<Engine::AudioSource>& GetHitSound() const { return _hitSound; }
    /// Where the crumbs of a hit fly.
    virtual Engine::Vector3 GetHitPosition() const;

    /// Until a hit is over, nothing else is shown.
    bool IsHitRunning() const { return _hit.IsRunning(); }
    void StartHit(Engine::Routine hit);
    /// The clip of a hit, with sound and crumbs.
    Engine::Routine PlayHit(int health);
    void ShowIdle();
    void ReleaseHits();
    /// Leaves the board if nothing is left to show there.
    void GoIfConsumed();

private:
    Engine::Routine ShowHit(int health);
    Engine::Routine ShowEnd();
    void OnConsuming(Core::Hold& consumption);
    void OnCellTapped(CellComponent& cell);
    void ShowEffect(const Engine::Ref<Engine::SceneObject>& effect, Engine::Vector3 position) const;

    std::string _idleAnimNameFormat = "idle-{0}";
    std::string _impactAnimNameFormat = "hit-{0}";
    std::string _pingAnimNameFormat = "ping";
    std::string _consumeAnimName = "break";
    Engine::Ref<Engine::AudioSource> _pingSound;
    Engine::Ref<Engine::AudioSource> _hitSound;
    Engine::Ref<Engine::AudioSource> _consumeSound;
    Engine::Ref<Engine::SceneObject> _impactEffect;
    Engine::Ref<Engine::SceneObject> _consumeEffect;

    Engine::Ref<Core::Instantiator> _instantiator;
    Engine::Ref<GridPresentersSorter> _gridPresentersSorter;
    Engine::Ref<Match3Sounds> _sounds;
    Engine::Ref<Core::GameControlsSystem> _gameControlsSystem;
    Core::GameControlRef _pingControl;

    Engine::Ref<BaseStubHolder> _holder;
    Engine::Ref<Engine::ClipPlayer> _player;
    Engine::Ref<Core::SkeletonIdleAnimationHandler> _idle;
    Engine::RoutineHandle _hit;
    std::vector<ViewHold> _impactEnds;
    ViewHold _consumption;
};

}

/*
 * Connects a configurator with the scene in two roles. As presenter it follows the configurator's
 * events to show or hide packs, and as IHost it is called back during CreatePacks to name the
 * parent for new views and to bind each view to its pack.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/presentation/animation/SimpleAnimationType.h"
#include "core/presentation/presenters/IPresenter.h"
#include "engine/Routine.h"
#include "game/ui/bank/BankPacksConfigurator.h"

namespace Morvane::Game {

/// Shows the packs of the bank, one after the other, and takes them away again.
class BankProductPacksCollectionPresenter final : public Core::BaseBehaviour,
                                                  public Core::IPresenter<BankPacksConfigurator>,
                                                  public BankPacksConfigurator::IHost {
public:
    static void Describe(Engine::TypeBuilder<BankProductPacksCollectionPresenter>& type);

    void Initialize(BankPacksConfigurator& configurator) override;

private:
    using PackType = BankPacksConfigurator::PackType;

    Engine::SceneObject& GetParent(PackType type) override;
    void Present(Core::ProductPack& pack, Engine::SceneObject& view) override;

    void HidePacks();
    void ResetPacks();
    Engine::Routine Hide();
    Engine::Routine Reset();
    void Play(Core::SimpleAnimationType type, const Engine::SceneObject& view) const;

    Engine::Ref<Engine::SceneObject> _bigPacksSpawnLocation;
    Engine::Ref<Engine::SceneObject> _mediumPacksSpawnLocation;
    Engine::Ref<Engine::SceneObject> _smallPacksSpawnLocation;
    // Seconds between the starts of two Show animations.
    float _creationInterval = 0.1f;
    // Seconds that Hide waits after starting the Hide animations.
    float _destroyDuration = 0.05f;

    Engine::Ref<BankPacksConfigurator> _configurator;
    // Kept from one configurator to the next, so that views of packs still chosen can be reused.
    BankPacksConfigurator::Views _packs;
    std::vector<Engine::Ref<Engine::SceneObject>> _shown; ///< those that stay on the screen are not shown anew
    Engine::RoutineHandle _running;
};

}

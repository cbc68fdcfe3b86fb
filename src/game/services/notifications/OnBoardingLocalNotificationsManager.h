#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "core/util/KeyValueList.h"
#include "game/services/notifications/ILocalNotificationsSystem.h"
#include "game/services/notifications/OnBoardingLocalNotificationStepId.h"

namespace Morvane::Core {
class SaveGroup;
}

namespace Morvane::Game {

/// Calls the player back to the first steps of the game that he has begun and not finished.
class OnBoardingLocalNotificationsManager final : public Core::BaseBehaviour,
                                                  public Core::IInjectable,
                                                  public Core::IInitable,
                                                  public Core::IDisposable,
                                                  public Core::ISynchronizable,
                                                  public ILocalNotificationProvider {
public:
    using StepIds = std::vector<Engine::AssetRef<OnBoardingLocalNotificationStepId>>;

    static void Describe(Engine::TypeBuilder<OnBoardingLocalNotificationsManager>& type);

    /// A step begins anew with each start of the game; the player is called back to it once all the same.
    void AddLocalNotificationStepIds(const StepIds& ids);
    void RemoveLocalNotificationStepIds(const StepIds& ids);

    std::string GetId() const override { return "OnBoardingLocalNotificationsManager"; }
    std::vector<LocalNotificationData> Provide() override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Dispose() override;
    void Sync(Core::State& state) override;
    void OnSaveGroupLoaded();

    Engine::AssetRef<OnBoardingLocalNotificationStepIdContainer> _onBoardingLocalNotificationStepIdContainer;
    Core::KeyValueList<Engine::AssetRef<OnBoardingLocalNotificationStepId>, LocalNotificationData>
        _onBoardingLocalNotificationData;

    Engine::Ref<ILocalNotificationsSystem> _notifications;
    Engine::Ref<Core::SaveGroup> _saveGroup;
    StepIds _activeOnBoardingLocalNotificationStepId; ///< in the order in which they began
};

}

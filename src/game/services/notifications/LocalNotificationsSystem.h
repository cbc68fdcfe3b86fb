#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/state/ISynchronizable.h"
#include "core/state/variables/SetVariableAction.h"
#include "engine/OrderedMap.h"
#include "game/services/notifications/ILocalNotificationsSystem.h"
#include "game/services/notifications/INotices.h"

namespace Morvane::Core {
class DataVariablesManager;
class KeyWordsReplacementSystem;
class LocalizationSystem;
class PopupSystem;
class SaveGroup;
}

namespace Morvane::Game {

/// Holds the variable that a popup sets when the player decides about messages.
class DataVariableAssetLocalNotificationState final : public Core::DataVariableAssetGeneric<LocalNotificationsState> {
};

/// Sets it when a button calls `Set`.
class SetVariableActionLocalNotificationState final
    : public Core::SetVariableActionBase<DataVariableAssetLocalNotificationState> { };

/// Collects what there is to tell when the player turns to something else, and tells it when its time has come, also
/// after the game was closed. All of it is taken back when he returns.
class LocalNotificationsSystem final : public Core::BaseBehaviour,
                                       public Core::IInjectable,
                                       public Core::IInitable,
                                       public Core::ISynchronizable,
                                       public ILocalNotificationsSystem {
public:
    static void Describe(Engine::TypeBuilder<LocalNotificationsSystem>& type);

    LocalNotificationsState GetLocalNotificationState() const override { return _state; }
    LocalNotificationsStateNative GetLocalNotificationStateNative() const override { return _nativeState; }

    void RegisterProvider(std::shared_ptr<ILocalNotificationProvider> provider) override;
    void UnRegisterProvider(const std::string& id) override { _providers.Remove(id); }

    void DisableNotifications() override;
    Engine::Routine RequestAuthorization(Core::SceneReferenceRef softNotificationsPopup) override;
    Engine::Routine RequestAuthorizationNative() override;

private:
    void InjectDependencies(Core::DependencyContainer& container) override;
    void Init() override;
    void Sync(Core::State& state) override;
    void OnStart() override { TakeBack(); }
    void OnUpdate() override;
    void OnApplicationFocused(bool isFocused) override;
    void OnApplicationQuitting() override;

    void Schedule();
    std::vector<LocalNotificationData> Collect() const;
    void TakeBack();

    Engine::AssetRef<DataVariableAssetLocalNotificationState> _localNotificationStateVar;

    Engine::Ref<INotices> _notices;
    Engine::Ref<Core::DataVariablesManager> _dataVariablesManager;
    Engine::Ref<Core::KeyWordsReplacementSystem> _keyWordsReplacementSystem;
    Engine::Ref<Core::LocalizationSystem> _localizationSystem;
    Engine::Ref<Core::PopupSystem> _popupSystem;
    Engine::Ref<Core::SaveGroup> _saveGroup;
    Engine::OrderedMap<std::string, std::shared_ptr<ILocalNotificationProvider>> _providers;
    LocalNotificationsState _state = LocalNotificationsState::Disabled;
    LocalNotificationsStateNative _nativeState = LocalNotificationsStateNative::Unknown;
    std::vector<Notice> _scheduled; ///< the next one last
};

}

/*
 * Runs two sessions one after the other on the same folder: the first changes settings and a
 * consent and quits, the second has to find them again. Each builds the same small object tree, so
 * the folder is what carries the values over.
 */
#include "game/services/settings/UserSettings.h"

#include "core/state/saves/SaveSession.h"
#include "core/state/variables/DataVariablesManager.h"
#include "game/services/settings/UserConsentData.h"
#include "support/SceneTest.h"
#include "support/TemporaryFolder.h"

namespace Morvane::Game {

/// A game in which a player has settings and nothing else.
class SettingsSession : public Core::SaveSession {
public:
    explicit SettingsSession(const std::filesystem::path& folder)
        : SaveSession(folder)
    {
        auto& store = Engine::AssetStore::Current();
        Announced = std::dynamic_pointer_cast<Core::DataVariableAssetEvent>(
            store.LoadText("named", R"({ "type": "DataVariableAssetEvent" })"));
        SetField(*Settings, "_userNameChanged", Announced);
        Container.Bind(Variables);
        Container.Bind(Groups[1], "Settings");
        // The event and the bindings are in place before the session starts.
        Start();
    }

    Engine::AssetRef<Core::DataVariableAssetEvent> Announced;
    // These members are added to the root after the base is constructed and before the constructor
    // body runs, which already uses them.
    Core::DataVariablesManager& Variables = Root->Add<Core::DataVariablesManager>();
    Engine::Ref<UserSettings> Settings = Root->Add<UserSettings>();
    Engine::Ref<UserConsentData> Consent = Root->Add<UserConsentData>();
};

TEST(UserSettingsTest, RemembersThePlayerAndWhatHeAllows)
{
    TemporaryFolder folder;
    {
        SettingsSession session(folder.Path);
        EXPECT_EQ(session.Settings->GetUserName(), "");
        EXPECT_EQ(session.Settings->IsHapticActive(), ToggleOption::On);
        EXPECT_FALSE(session.Consent->GetDataCollectionConsent());
        EXPECT_FALSE(session.Consent->GetPersonalizedAdsConsent()) << "nobody has agreed";

        const Counter named(session.Settings->UserNameChanged);
        // The settings get the name through the shared event of the asset, not by a call. The
        // second Max changes nothing, so the name is announced once.
        const auto announced = session.Variables.GetEventShared<std::string>(session.Announced);
        announced->Raise("Max");
        announced->Raise("Max");
        EXPECT_EQ(named, 1);
        session.Settings->ToggleHaptic(ToggleOption::Off);
        session.Consent->GiveDataCollectionConsent();
        session.World.QuitApplication();
    }
    SettingsSession session(folder.Path);
    EXPECT_EQ(session.Settings->GetUserName(), "Max");
    EXPECT_EQ(session.Settings->IsHapticActive(), ToggleOption::Off);
    EXPECT_TRUE(session.Consent->GetDataCollectionConsent());
}

}

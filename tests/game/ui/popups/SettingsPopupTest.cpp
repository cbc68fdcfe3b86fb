#include "core/app/di/ProjectContext.h"
#include "core/app/di/SceneContext.h"
#include "core/presentation/popups/PopupSystem.h"
#include "engine/graphics/DrawSystem.h"
#include "engine/input/Pointers.h"
#include "engine/platform/DataFolder.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "game/services/settings/UserSettings.h"
#include "support/SceneTest.h"
#include "support/TemporaryFolder.h"
#include "support/Tutorials.h"

namespace Morvane::Game {

/// The game at home, played with a finger.
class SettingsPopupTest : public SceneTest {
protected:
    SettingsPopupTest()
    {
        Engine::DataFolder::Set(_saves.Path);
        Start();
    }
    ~SettingsPopupTest() override { World.reset(); }

    void Start()
    {
        SkipStory();
        Engine::AssetStore::Current().OpenScene("scenes/entry");
        Run(Seconds(5));
        Find<Core::PopupSystem>()->HideAll(); // the pet's wishes
        Run(Seconds(1));
    }
    void StartAgain()
    {
        World->QuitApplication();
        World.reset();
        World = std::make_unique<Engine::World>();
        Start();
    }

    /// In the middle of the object.
    void Tap(const char* scene, const char* path)
    {
        const auto* object = FindMain(scene)->FindChild(path);
        ASSERT_TRUE(object) << path;
        const auto corners = object->GetTransform().As<Engine::RectTransform>()->GetWorldCorners();
        const auto place = object->GetInParents<Engine::Canvas>()->WorldToScreen((corners[0] + corners[2]) / 2);
        auto& pointers = World->GetSystem<Engine::Pointers>();
        pointers.Press(0, place);
        RunFrame();
        pointers.Release(0, place);
        Run(Seconds(1));
    }
    Engine::SceneObject* FindMain(const char* scene) { return World->FindSceneByPath(scene)->GetRoots().back().get(); }
    template <class T>
    static Core::Resolved<T> Find()
    {
        return Core::ProjectContext::GetInstance().GetSceneContext("scenes/home").GetContainer().Resolve<T>();
    }

private:
    TemporaryFolder _saves;
};

TEST_F(SettingsPopupTest, WhatThePlayerSwitchesOffStaysOff)
{
    EXPECT_EQ(Find<UserSettings>()->IsMusicActive(), ToggleOption::On);
    Tap("scenes/home", "Screen/Settings");
    ASSERT_TRUE(Find<Core::PopupSystem>()->GetCurrentPopup()) << "opened from home";
    Tap("popups/settings", "Panel/Content/Music");
    EXPECT_EQ(Find<UserSettings>()->IsMusicActive(), ToggleOption::Off);
    EXPECT_EQ(Find<UserSettings>()->IsSfxActive(), ToggleOption::On);
    Tap("popups/settings", "Panel/Close");
    EXPECT_FALSE(Find<Core::PopupSystem>()->HasShowingPopup());

    StartAgain();
    EXPECT_EQ(Find<UserSettings>()->IsMusicActive(), ToggleOption::Off);
    Tap("scenes/home", "Screen/Settings");
    Tap("popups/settings", "Panel/Content/Music");
    EXPECT_EQ(Find<UserSettings>()->IsMusicActive(), ToggleOption::On) << "the switch knew that it was off";
    World->QuitApplication();
}

}

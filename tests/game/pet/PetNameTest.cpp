/*
 * Checks how the kitten gets its name, keeps it and can be given another. AskForName opens the
 * popup for the kitten, Type and PressEnter answer it as a player would, and GetName reads the
 * settings rather than the popup, so that only a name really stored counts. PressEnter waits a
 * second, which lets the popup go before IsAsked looks.
 */
#include "engine/input/Keyboard.h"
#include "game/pet/PetsSettings.h"
#include "game/progression/quests/QuestManager.h"
#include "game/ui/popups/InputStringPetPopup.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class PetNameTest : public GameTest {
protected:
    PetNameTest() { CloseWishes(); }

    void AskForName()
    {
        const auto args = std::make_shared<InputStringPetPopup::InputStringPetPopupArgs>();
        // The popup is told which pet it is about; GetName asks for the same one.
        args->SelectedPetId = GetKitten();
        Open("pet-name", args);
        Run(Seconds(1));
    }
    void Type(std::string_view text)
    {
        World->GetSystem<Engine::Keyboard>().Type(text);
        RunFrame();
    }
    void PressEnter()
    {
        World->GetSystem<Engine::Keyboard>().Press(Engine::Key::Enter);
        Run(Seconds(1));
    }
    bool IsAsked() const { return Find<Core::PopupSystem>("scenes/home")->HasShowingPopup(); }
    std::string GetName() const { return Find<PetsSettings>("scenes/home")->GetSettings(GetKitten()).Name; }
    static Engine::AssetRef<PetId> GetKitten()
    {
        return Engine::AssetStore::Current().Load<PetId>("progression/new-friend/pet");
    }
};

TEST_F(PetNameTest, ThePlayerNamesTheKittenForGood)
{
    AskForName();
    PressEnter();
    EXPECT_FALSE(IsAsked());
    EXPECT_EQ(GetName(), "Muffin") << "suggested to whoever writes none";

    AskForName();
    // The first letter is made a capital, and the signs after it stay as they are typed.
    Type("tom <3");
    PressEnter();
    EXPECT_FALSE(IsAsked());
    EXPECT_EQ(GetName(), "Tom <3");
    AskForName();
    // The same empty answer as at first, but now it must not bring the suggestion back.
    PressEnter();
    EXPECT_EQ(GetName(), "Tom <3") << "it has one already";

    StartAgain(Story::New);
    EXPECT_EQ(GetName(), "Tom <3");
}

TEST_F(PetNameTest, WhoLeftBeforeHeCouldNameItIsAskedWhenHeComesBack)
{
    EXPECT_FALSE(IsAsked());
    const auto bath = Engine::AssetStore::Current().Load<QuestAsset>("progression/new-friend/arrival/wash");
    Find<QuestManager>("scenes/home")->GetQuest(bath)->SetState(Quest::QuestState::Completed);
    // Completing the quest behind the story's back opens no popup here; the question has to come
    // from the new start, which finds the bath done and no name.
    StartAgain();
    EXPECT_TRUE(IsAsked());
    PressEnter();
    EXPECT_EQ(GetName(), "Muffin");
}

TEST_F(PetNameTest, TheNameInTheStoryCanBeChanged)
{
    AskForName();
    Type("tom");
    PressEnter();
    Open("home-chapters");
    Run(Seconds(1));
    Tap("popups/home-chapters", "Panel/Content/Cards/NewFriend/Pet/Tag");
    Run(Seconds(1));
    // The new text must replace the old name instead of following it, and each word gets its
    // capital.
    Type("mia b");
    PressEnter();
    EXPECT_EQ(GetName(), "Mia B");
}

}

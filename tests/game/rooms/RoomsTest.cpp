/*
 * Moves the kitten between rooms and changes the look of decorations in the full home scene. Rooms
 * are entered either directly through Go or by an activity that needs them; looks are chosen from
 * buttons and then applied, discarded or broken off. The tests keep apart what a decoration shows
 * at the moment and what is saved, as the two differ while the player is still choosing. Moves and
 * choices run as routines, so time must pass before their result can be seen.
 */
#include "game/rooms/RoomsManager.h"

#include "core/state/variables/DataVariablesManager.h"
#include "engine/graphics/Camera.h"
#include "engine/ui/ScrollView.h"
#include "game/rooms/RoomController.h"
#include "game/rooms/decorations/DecorationSkinButtonController.h"
#include "game/rooms/decorations/DecorationsManager.h"
#include "support/CareGameTest.h"

namespace Morvane::Game {

/// The kitten at home, in the living room at first. Kitchen and bathroom are closed.
class RoomsTest : public CareGameTest {
protected:
    static Core::Resolved<RoomsManager> GetRooms() { return Find<RoomsManager>("scenes/home"); }
    static Engine::AssetRef<RoomId> GetRoomId(const std::string& name)
    {
        return Engine::AssetStore::Current().Load<RoomId>("rooms/" + name + "/id");
    }
    // The room is two levels above the pet in the scene.
    static std::string GetRoomWithPet() { return GetPet().GetObject().GetParent()->GetParent()->GetName(); }
    // Only starts the move and returns; the manager carries it on while time runs.
    static void Go(const std::string& room) { GetRooms()->Start(GetRooms()->ActivateRoom(GetRoomId(room))); }

    static int GetSavedLook(const std::string& decoration)
    {
        // The look in the saved state, which trying one on does not change.
        return Find<DecorationsManager>("scenes/home")
            ->GetState(Engine::AssetStore::Current().Load<DecorationId>("rooms/decorations/" + decoration + "/id"))
            .SkinIndex;
    }
    static DecorationController& GetDecoration(const std::string& name)
    {
        // Searches the current room only, so the decoration must stand there.
        return *GetRooms()->GetCurrentRoom()->FindDecoration(
            Engine::AssetStore::Current().Load<DecorationId>("rooms/decorations/" + name + "/id"));
    }
    std::vector<Engine::Ref<DecorationSkinButtonController>> GetLooksOnOffer()
    {
        // Empty when nothing is being chosen, which is how tests see that the choice is over.
        return GetObject("Main/RoomScreen/Choosing").GetAllInChildren<DecorationSkinButtonController>();
    }
    static void Raise(const std::string& event)
    {
        Find<Core::DataVariablesManager>("scenes/home")
            ->GetEventShared(Engine::AssetStore::Current().Load<Core::DataVariableAssetEvent>("rooms/events/" + event))
            ->Raise();
    }
    void DecorateRug()
    {
        using Variable = Engine::AssetRef<DecoratingTypeId>;
        // Set before the choosing starts, so the type is in place when the looks are offered.
        Find<Core::DataVariablesManager>("scenes/home")
            ->GetVariableShared<Variable>(
                Engine::AssetStore::Current().Load<DataVariableDecoratingType>("rooms/decorations/type"))
            ->SetValue(Engine::AssetStore::Current().Load<DecoratingTypeId>("rooms/decorations/types/any"));
        GetRooms()->Start(GetDecoration("rug").Decorate(
            Engine::AssetStore::Current().Load<Core::GameControlsMode>("rooms/modes/choosing"),
            DecorationController::Saving::AtOnce));
        Run(Seconds(1));
    }
};

TEST_F(RoomsTest, AWishLeadsThePetIntoARoomThatIsOpenFromThenOn)
{
    EXPECT_EQ(GetRoomWithPet(), "LivingRoom");
    EXPECT_TRUE(GetRooms()->GetRoomState(*GetRoomId("bathroom")).IsRoomLocked());
    Play("progression/activities/bath");
    Run(Seconds(2));
    EXPECT_EQ(GetRoomWithPet(), "Bathroom");
    BreakOff();

    // The pet begins at home again, but the room it was led into stays open. The kitchen, where it
    // has not been, is still closed.
    GoHome();
    EXPECT_EQ(GetRoomWithPet(), "LivingRoom");
    EXPECT_FALSE(GetRooms()->GetRoomState(*GetRoomId("bathroom")).IsRoomLocked());
    EXPECT_TRUE(GetRooms()->GetRoomState(*GetRoomId("kitchen")).IsRoomLocked());
}

TEST_F(RoomsTest, WhoWantsToGoElsewhereMeanwhileGoesThereNext)
{
    Go("kitchen");
    Run(Seconds(0.1f));
    EXPECT_TRUE(GetRooms()->IsInTransition());
    // Asked for during the first move. It must be neither dropped nor mixed with it: the pet ends
    // up here.
    Go("bathroom");
    // Turned away on purpose. Otherwise the check at the end could pass without anybody having
    // turned the pet back.
    GetPet().GetTransform().SetLocalRotation(Engine::Quaternion::FromEuler({ 0, 150, 0 }));
    Run(Seconds(3));
    EXPECT_EQ(GetRoomWithPet(), "Bathroom");
    EXPECT_FALSE(GetRooms()->IsInTransition());
    EXPECT_EQ(GetPet().GetTransform().GetRotation(), Engine::Quaternion()) << "it looks at the player again";
}

TEST_F(RoomsTest, ARoomThatCannotBeMadeKeepsNobodyFromTheOthers)
{
    // There is an id but no room to go with it, so making the room fails.
    LoadAsset("rooms/attic/id", R"({ "type": "RoomId" })");
    Go("attic");
    Run(Seconds(0.1f));
    EXPECT_FALSE(Log.Take().empty());
    // A failed move that still counted as under way would keep this one waiting.
    Go("kitchen");
    Run(Seconds(3));
    EXPECT_EQ(GetRoomWithPet(), "Kitchen");
}

TEST_F(RoomsTest, AnActivityThatIsBrokenOffOnTheWayLeavesThePlayerInTheRoom)
{
    Play("progression/activities/bath");
    // The pet is still on its way. Breaking off ends the activity, but the move is carried
    // through, so nobody is stuck between rooms.
    Run(Seconds(0.1f));
    BreakOff();
    Run(Seconds(2));
    EXPECT_FALSE(GetRooms()->IsInTransition());
    EXPECT_EQ(GetRoomWithPet(), "Bathroom");
}

TEST_F(RoomsTest, TheBedThatAWishBringsIsChosenAndRemembered)
{
    Play("progression/activities/rest");
    Run(Seconds(2));
    const auto looks = GetLooksOnOffer();
    // Asserted, since the looks are taken by index below.
    ASSERT_EQ(looks.size(), 3u);
    EXPECT_TRUE(looks[0]->IsActive());
    looks[2]->SelectSkin();
    EXPECT_TRUE(looks[2]->IsActive());
    EXPECT_FALSE(looks[0]->IsActive());
    // Choosing only tries the bed on; it is saved with "apply". The third button then stands for
    // skin 3, so the bed's buttons count from skin 1, and 0 means that none was chosen yet. The
    // rug's buttons count from 0.
    EXPECT_EQ(GetSavedLook("bed"), 0);
    Raise("apply");
    Run(Seconds(2));
    EXPECT_EQ(GetSavedLook("bed"), 3);
    EXPECT_TRUE(GetLooksOnOffer().empty());

    GoHome();
    EXPECT_EQ(GetDecoration("bed").GetCurrentSkinIndex(), 3);
}

TEST_F(RoomsTest, AChoiceThatIsBrokenOffLeavesNothingBehind)
{
    Play("progression/activities/rest");
    Run(Seconds(2));
    ASSERT_FALSE(GetLooksOnOffer().empty());
    // The near view is made by shrinking the camera's scale, which has to be exactly 1 again once
    // the choice is gone.
    EXPECT_LT(Engine::Camera::GetMain()->GetTransform().GetScale().X, 0.9f) << "the bed is seen from near by";
    BreakOff();
    Run(Seconds(1));
    EXPECT_TRUE(GetLooksOnOffer().empty());
    EXPECT_EQ(Engine::Camera::GetMain()->GetTransform().GetScale().X, 1);
}

TEST_F(RoomsTest, TheNearViewNeverLooksBeyondTheRoomWhateverTheWindow)
{
    Engine::Display::SetWindowSize({ 360, 1080 });
    Play("progression/activities/rest");
    Run(Seconds(2));
    // The window changes while the near view is already set up for a narrow one, so it has to be
    // fitted again.
    Engine::Display::SetWindowSize({ 1080, 1080 });
    RunFrame();
    const auto& camera = *Engine::Camera::GetMain();
    const auto& view = camera.GetTransform();
    const float floor = -camera.GetVisibleSize().Y / 2;
    // The lower edge of the near view may not lie below that of the full view. With a visible
    // height of 10 the floor is -5; at scale 0.5 and height -2.5 the edge is -2.5 - 2.5 = -5, just
    // allowed.
    EXPECT_GE(view.GetPosition().Y + floor * view.GetScale().Y, floor - 0.001f);
}

TEST_F(RoomsTest, ALookThatThePlayerDiscardsGivesWayToTheOldOne)
{
    DecorateRug();
    GetLooksOnOffer().at(1)->SelectSkin();
    Raise("apply");
    Run(Seconds(1));
    EXPECT_EQ(GetSavedLook("rug"), 1);

    DecorateRug();
    GetLooksOnOffer().at(2)->SelectSkin();
    EXPECT_EQ(GetDecoration("rug").GetCurrentSkinIndex(), 2);
    Raise("discard");
    Run(Seconds(1));
    // Back to the look applied before, not to the very first one.
    EXPECT_EQ(GetDecoration("rug").GetCurrentSkinIndex(), 1);
    EXPECT_EQ(GetSavedLook("rug"), 1);
}

TEST_F(RoomsTest, ManyLooksCanBeScrolledAndTheChosenOneIsInView)
{
    DecorateRug();
    const auto scroll = GetObject("Main/RoomScreen/Choosing").GetInChildren<Engine::ScrollView>();
    EXPECT_FALSE(scroll->IsEnabled()) << "three have room";
    const auto looks = GetLooksOnOffer();
    // Remembered to see later whether the scrolling is undone.
    const float place = looks.at(0)->GetTransform().GetPosition().X;
    looks.at(2)->SelectSkin();
    const auto instantiator = Find<Core::Instantiator>("scenes/home");
    // Three copies of the first button make six, more than there is room for.
    for (int i = 0; i < 3; ++i)
        instantiator->Instantiate(
            looks[0]->GetObject(), looks[0]->GetObject().GetParent(), Engine::Placement::KeepLocal);
    Run(Seconds(0.1f));
    EXPECT_TRUE(scroll->IsEnabled());
    // The list stands half way along, which brings the chosen look into view.
    EXPECT_NEAR(scroll->GetNormalizedPosition().X, 3 / 6.f, 0.02f);

    // Removes just the copies: whatever was not among the looks collected at the start.
    for (const auto& look : GetLooksOnOffer())
        if (std::ranges::find(looks, look) == looks.end())
            instantiator->DisposeGameObject(look->GetObject());
    Run(Seconds(0.1f));
    // With scrolling off again, a list left half way would keep the first look out of its place.
    EXPECT_NEAR(looks[0]->GetTransform().GetPosition().X, place, 0.001f) << "three are all in view again";
}

}

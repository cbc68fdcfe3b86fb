/*
 * Compares the pet at home with its likenesses in the exit popup and at the board of a level.
 * GetLooks reads the same three values from any of them, so that one comparison covers dirt,
 * sickness and fur. The loop goes through this once for each chapter's pet, first as it arrives
 * and then after its modifiers have changed.
 */
#include "game/pet/LooksAsAtHome.h"

#include "game/pet/FluffController.h"
#include "game/pet/PetController.h"
#include "game/pet/PetManager.h"
#include "game/progression/chapters/ProgressionManager.h"
#include "support/GameTest.h"

namespace Morvane::Game {

class LooksAsAtHomeTest : public GameTest {
protected:
    struct Looks {
        // Compares the floats exactly, without tolerance: a likeness must carry the very values of
        // the pet, not similar ones.
        bool operator==(const Looks&) const = default;

        float Dirt = 0;
        float Sickness = 0;
        size_t Tufts = 0;
    };

    static Looks GetLooks(const Engine::SceneObject& pet)
    {
        const auto& body = *pet.Get<PetBody>();
        return { body.GetRenderer("Fur").GetCurrent().Get("_DirtFactor"),
            body.GetRenderer("EyeLeft").GetCurrent().Get("_Sick"), pet.GetAllInChildren<FluffController>().size() };
    }
    static PetController& GetPet() { return *Find<PetManager>("scenes/home")->GetCurrentPet(); }

    void Give(std::initializer_list<const char*> modifiers)
    {
        for (const auto* modifier : modifiers)
            GetPet().AddModifier(Engine::AssetStore::Current().Load<PetModifier>(modifier));
        RunFrame();
    }
    Looks GetLooksInPopup()
    {
        const Looks looks = GetLooks(Open("exit").GetObject().GetInChildren<LooksAsAtHome>()->GetObject());
        CloseWishes();
        return looks;
    }
    Looks GetLooksAtBoard()
    {
        // This leaves home for the level, so it has to be the last look of a round.
        OpenLevel();
        return GetLooks(World->Find<LooksAsAtHome>()->GetObject());
    }
};

TEST_F(LooksAsAtHomeTest, ThePetOfEachChapterIsTheSameEverywhere)
{
    for (const auto* longFur : { "pet/modifiers/long-fur", "pet/modifiers/puppy-long-fur" }) {
        Run(Seconds(3));
        CloseWishes();
        const Looks stray = GetLooks(GetPet().GetObject());
        EXPECT_GT(stray.Dirt, 0.5f) << longFur;
        EXPECT_EQ(GetLooksInPopup(), stray) << longFur;

        Give({ "pet/modifiers/clean", "pet/modifiers/sick-eyes", longFur });
        const Looks now = GetLooks(GetPet().GetObject());
        EXPECT_EQ(now.Dirt, 0) << longFur;
        EXPECT_EQ(now.Sickness, 1) << longFur;
        EXPECT_GT(now.Tufts, 50) << longFur;
        EXPECT_EQ(GetLooksInPopup(), now) << longFur;
        EXPECT_EQ(GetLooksAtBoard(), now) << longFur;

        // The round ended at the board, and the chapter is changed by the manager of the home
        // scene, so the way leads home first. The next round then meets the other pet.
        GoHome();
        Find<ProgressionManager>("scenes/home")
            ->ChangeChapter(Engine::AssetStore::Current().Load<ProgressionChapterId>("progression/yellow-boot/id"));
        Run(Seconds(8));
    }
}

}

/*
 * Checks that the sound of a match depends on its place in a series. SoundingBoard hangs a player
 * and a series counter on the object of the match system and gives the counter two sounds, "low"
 * and "high". The test makes one move that leads to three matches and reads the name of the sound
 * source as the count goes up.
 */
#include "match3/rules/feedback/SystemSoundsSeriesCounter.h"

#include "core/blocks/sound/AudioSourceListProvider.h"
#include "core/blocks/sound/SingleAudioSourceProvider.h"
#include "core/presentation/sound/AudioSystem.h"
#include "core/presentation/sound/AudioSystemPlayer.h"
#include "match3/board/moving/MovesSystem.h"
#include "match3/rules/RulesBoard.h"

namespace Morvane::Match3 {

namespace {

    class SoundingBoard : public RulesBoard {
    public:
        explicit SoundingBoard(std::string_view rows)
            : RulesBoard(rows)
        {
            // Comes first, because Add() injects from the container as soon as a component is
            // made.
            Container.Bind(Engine::SceneObject::Create("Sounds").Add<Core::AudioSystem>());
            auto& object = Matches->GetObject();
            // The object is already running, so it is switched off until the counter has its
            // sounds.
            object.SetActive(false);
            Player = Add<Core::AudioSystemPlayer>(object);
            Series = Add<SystemSoundsSeriesCounter>(object);
            SetField(*Series, "_audioSourceProvider", Engine::Ref<Core::AudioSourceProvider>(CreateSounds()));
            object.SetActive(true);
        }

        Engine::Ref<Core::AudioSystemPlayer> Player;
        Engine::Ref<SystemSoundsSeriesCounter> Series;

    private:
        template <class T>
        T& Add(Engine::SceneObject& object)
        {
            T& component = object.Add<T>();
            static_cast<Core::IInjectable&>(component).InjectDependencies(Container);
            return component;
        }

        static Core::AudioSourceProvider& CreateSounds()
        {
            // The order matters: "low" is the first in the list, "high" the second.
            std::vector<Engine::Ref<Core::AudioSourceProvider>> children;
            for (const char* name : { "low", "high" }) {
                auto& object = Engine::SceneObject::Create(name);
                object.Add<Engine::AudioSource>().SetClip(
                    std::make_shared<Engine::Sound>(std::vector<Engine::Sound::Sample>(Engine::Sound::Rate)));
                children.push_back(object.Add<Core::SingleAudioSourceProvider>());
            }
            auto& list = Engine::SceneObject::Create("List").Add<Core::AudioSourceListProvider>();
            SetField(list, "_children", children);
            return list;
        }
    };

}

TEST(SystemSoundsSeriesCounterTest, TheThirdMatchOfASeriesSoundsHigher)
{
    // Moving the lower left R up makes two matches at once, RRR in the middle row and GGG below
    // it. The Y and the two B above them fall to the bottom, where the B already at the right end
    // makes the third.
    SoundingBoard board(R"(
        Y B B Y
        G R R P
        R G G B
    )");
    board.Settle();
    board.Moves->MakeMove(board.At(0, 0), Direction::Up);
    while (board.Series->GetCountIndexAudioTrack() < 2)
        board.Run();
    EXPECT_EQ(board.Player->GetAudioSource()->GetObject().GetName(), "low");
    while (board.Series->GetCountIndexAudioTrack() == 2)
        board.Run();
    EXPECT_EQ(board.Player->GetAudioSource()->GetObject().GetName(), "high");
    board.Settle();
    // Once the board is at rest, the count must be back at zero.
    EXPECT_EQ(board.Series->GetCountIndexAudioTrack(), 0) << "the next series begins anew";
}

}

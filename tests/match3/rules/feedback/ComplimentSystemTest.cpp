/*
 * Checks which compliment a cascade brings. PraisingBoard adds a compliment system with two words
 * to the rules board, a test makes a move, and WaitForWord() steps frame by frame until a word
 * hangs below the "Praise" object.
 */
#include "match3/rules/feedback/ComplimentSystem.h"

#include "match3/board/moving/MovesSystem.h"
#include "match3/rules/RulesBoard.h"
#include "match3/rules/feedback/IComplimentItem.h"
#include "match3/specials/CombinationSystem.h"

namespace Morvane::Match3 {

namespace {

    /// Is seen for half a second.
    class Word final : public Core::BaseBehaviour, public IComplimentItem {
    public:
        Engine::Routine Play() override { co_await Engine::Seconds(0.5f); }
    };

    REGISTER_TYPE(Word);

    class PraisingBoard : public RulesBoard {
    public:
        explicit PraisingBoard(std::string_view rows)
            : RulesBoard(rows)
        {
            // Bound before the injection below, so that the compliment system can find it in the
            // container.
            Container.Bind(Engine::SceneObject::Create("Combinations").Add<CombinationSystem>());
            // Off until the map is filled and the services are injected.
            _praise.SetActive(false);
            auto& system = _praise.Add<ComplimentSystem>();
            SetField(system, "_presentersMap",
                std::vector<ComplimentSystem::PresenterItem> { { 3, { _nice } }, { 6, { _great } } });
            static_cast<Core::IInjectable&>(system).InjectDependencies(Container);
            _praise.SetActive(true);
            _nice.Add<Word>();
            _great.Add<Word>();
        }

        /// What is seen within the next two seconds.
        std::string WaitForWord()
        {
            for (int i = 0; i < 120; ++i) {
                Run();
                if (!_praise.GetChildren().empty())
                    return _praise.GetChildren().front()->GetName();
            }
            return "nothing";
        }

    private:
        Engine::SceneObject _nice { "Nice" };
        Engine::SceneObject _great { "Great" };
        Engine::SceneObject& _praise = Engine::SceneObject::Create("Praise");
    };

}

TEST(ComplimentSystemTest, PraisesTheCascadeOfASmallMove)
{
    // Y and G change places and make a column of three G. When they are gone, the R above falls to
    // the bottom and completes a row of three R.
    PraisingBoard board(R"(
        R . .
        G B P
        Y G P
        G R R
    )");
    board.Moves->MakeMove(board.At(0, 1), Direction::Right);
    EXPECT_EQ(board.WaitForWord(), "Nice");
}

}

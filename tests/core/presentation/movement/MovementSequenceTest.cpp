/*
 * Flies a coin through stages of movement and checks its place, the part of the flight reported
 * and the order of events. LoadCoin builds the coin and gathers what its sequence tells into
 * _heard and _part, which the tests compare after letting time run. Two further tests need no
 * coin: one follows the geometry of joined Bezier curves, the other takes a CounterTweener through
 * a small change and an interrupted count.
 */
#include "core/presentation/movement/MovementSequence.h"

#include "core/presentation/movement/BezierMovementHelper.h"
#include "core/presentation/movement/CounterTweener.h"
#include "engine/FormatText.h"
#include "engine/SceneObject.h"
#include "engine/Transform.h"
#include "support/Fields.h"
#include "support/InjectedSceneTest.h"

#include <gmock/gmock.h>

namespace Morvane::Core {

using Engine::Vector3;

class MovementSequenceTest : public InjectedSceneTest {
protected:
    // Both texts go into the JSON as they are, so the caller writes the commas between entries.
    // The coin starts at depth 3, apart from the depth 0 of the targets.
    MovementSequence& LoadCoin(const std::string& stages, const std::string& list)
    {
        auto& flight = *Load(R"({ "name": "Coin", "position": [0, 0, 3], "components": [ )" + stages +
            R"(, { "type": "MovementSequence", "_controllers": [ )" + list + " ] } ] }")
                            .Get<MovementSequence>();
        _notes.push_back(flight.Started.Add([this](MovementSequence&) { _heard += "started "; }));
        _notes.push_back(flight.Finished.Add([this](MovementSequence&) { _heard += "finished "; }));
        _notes.push_back(flight.Updated.Add([this](MovementSequence&, float part) { _part = part; }));
        return flight;
    }
    Vector3 GetPosition() { return GetObject("Coin").GetTransform().GetPosition(); }

    std::string _heard;
    // Begins at -1, so that a flight without updates cannot pass for one that reported 0.
    float _part = -1;

private:
    // Declared after _heard and _part, so the subscriptions are destroyed before the members their
    // handlers write to.
    std::vector<Engine::Subscription> _notes;
};

TEST_F(MovementSequenceTest, FliesStageByStageAndKeepsItsDepth)
{
    auto& flight = LoadCoin(R"({ "type": "ExplosionMovementController", "_time": 0.5, "_radius": 1 },
        { "type": "LinearMovementController", "_time": 0.5 })",
        R"("@Coin:ExplosionMovementController", "@Coin:LinearMovementController")");
    flight.Move({ 8, 6, 0 });
    EXPECT_EQ(_heard, "started ");
    Run(Seconds(0.5f));
    EXPECT_LE(GetPosition().Flat().Length(), 1.001f);
    EXPECT_NEAR(_part, 0.5f, 0.02f);
    Run(Seconds(0.6f));
    EXPECT_EQ(GetPosition(), Vector3(8, 6, 3));
    EXPECT_EQ(_part, 1);
    EXPECT_EQ(_heard, "started finished ");
    EXPECT_FALSE(flight.IsMoving());
}

TEST_F(MovementSequenceTest, AStageThatIsOffStillCountsAsAPart)
{
    auto& flight = LoadCoin(R"({ "type": "ExplosionMovementController", "_time": 1, "enabled": false },
        { "type": "LinearMovementController", "_speed": 10 })",
        R"("@Coin:ExplosionMovementController", "@Coin:LinearMovementController")");
    flight.Move({ 10, 0 }, AfterMovement::Destroy);
    Run(Seconds(0.5f));
    // The stage that is off takes no time yet fills the first half. The linear stage needs 10 / 10
    // = 1 second, so after 0.5 seconds the part is 0.5 + 0.5 * 0.5 = 0.75.
    EXPECT_NEAR(_part, 0.75f, 0.02f);
    EXPECT_NEAR(GetPosition().X, 5, 0.2f);
    Run(Seconds(0.6f));
    EXPECT_EQ(_heard, "started finished ");
    EXPECT_ANY_THROW(GetObject("Coin")) << "it is of no use any more";
}

TEST_F(MovementSequenceTest, StopsSilentlyAndArrivesAtOnceWhereItStands)
{
    auto& flight =
        LoadCoin(R"({ "type": "BezierMovementController", "_time": 1, "_startControlPointOffset": [0, 3, 0] })",
            R"("@Coin:BezierMovementController")");
    flight.Move({ 4, 0 });
    Run(Seconds(0.5f));
    EXPECT_GT(GetPosition().Y, 0.5f);
    flight.Stop();
    const Vector3 stopped = GetPosition();
    Run(Seconds(1));
    EXPECT_EQ(GetPosition(), stopped);
    EXPECT_EQ(_heard, "started ");

    flight.Move(stopped);
    // With no distance left, Finished comes inside the call, and ahead of the Started of the same
    // move.
    EXPECT_EQ(_heard, "started finished started ");
}

TEST(BezierMovementHelperTest, CurvesMeetInTheirPoints)
{
    using Helper = BezierMovementHelper;
    // Positions are offsets from the point before: (0, 5) leads to (1, 5), (3, 5) and (5, 5). The
    // second pair is the handle on leaving a point, the third the handle on reaching it.
    const std::vector<Helper::BezierPoint> points {
        { { 1, 0 }, { 0, 1 }, {} },
        { { 2, 0 }, { 0, -1 }, { 0, 1 } },
        { { 2, 0 }, {}, { 0, -1 } },
    };
    const auto path = Helper::BuildPath({ 0, 5 }, points);
    ASSERT_EQ(path.size(), 2u);
    EXPECT_EQ(path[0][Helper::PointType::EndPoint], Vector3(3, 5));
    EXPECT_EQ(path[1][Helper::PointType::StartPoint], Vector3(3, 5));
    EXPECT_EQ(path[1][Helper::PointType::StartHandlePoint], Vector3(3, 4));
    EXPECT_EQ(path[1][Helper::PointType::EndHandlePoint], Vector3(5, 4));

    const auto halves = Helper::SplitPart(path[0], 0.5f);
    // The control points (1, 5), (1, 6), (3, 6) and (3, 5) give a middle Y of (5 + 3 * 6 + 3 * 6 +
    // 5) / 8 = 5.75.
    EXPECT_EQ(halves[0][Helper::PointType::EndPoint], Vector3(2, 5.75f));
    EXPECT_EQ(halves[1][Helper::PointType::StartPoint], Vector3(2, 5.75f));
    // The top lies halfway along the first of two parts, so at 0.5 / 2 = 0.25 of the path; the
    // second part dips below Y 5.
    const float highest = Helper::CalculateZeroPointRatio(path, 100, [](Vector3 a, Vector3 b) { return a.Y > b.Y; });
    EXPECT_NEAR(highest, 0.25f, 0.011f);
}

TEST_F(MovementSequenceTest, ACounterRunsOnlyOverLargerChanges)
{
    const Engine::Object owner;
    CounterTweener counter;
    SetField(counter, "_easing", Engine::Easing(Engine::Easing::Kind::Linear));
    float shown = 0;
    int completed = 0;
    const auto count = [&](int from, int to) {
        counter.Start(owner, from, to, [&shown](float value) { shown = value; }, [&completed] { ++completed; });
    };
    // A change of 1 is shown and completed inside the call, with no time passing.
    count(0, 1);
    EXPECT_EQ(shown, 1);
    EXPECT_EQ(completed, 1);
    count(1, 11);
    Run(Seconds(0.5f));
    EXPECT_NEAR(shown, 6, 0.2f);
    count(6, 10);
    Run(Seconds(1.1f));
    EXPECT_EQ(shown, 10);
    EXPECT_EQ(completed, 2) << "the first count was given up";
}

}

/*
 * Builds the table of offsets and turns that the inline functions of the header read, and adds the
 * searches by offset and by angle. Rows are indexed by the enum's number, but turns follow the
 * ring. `None` is not on the ring and keeps its zeroed row, hence offset (0, 0) and turns to
 * `None`.
 */
#include "match3/board/Direction.h"

#include "engine/Error.h"

#include <array>
#include <cmath>
#include <string>

namespace Morvane::Match3 {

namespace {

    /// The eight directions clockwise from `Up`; turning is walking along this ring.
    constexpr std::array Clockwise { Direction::Up, Direction::UpRight, Direction::Right, Direction::DownRight,
        Direction::Down, Direction::DownLeft, Direction::Left, Direction::UpLeft };
    // Matches `Clockwise` place by place; a change to one needs the same in the other.
    constexpr std::array<Engine::Vector2Int, 8> ClockwiseOffsets { { { 0, 1 }, { 1, 1 }, { 1, 0 }, { 1, -1 }, { 0, -1 },
        { -1, -1 }, { -1, 0 }, { -1, 1 } } };

    constexpr auto MakeRows()
    {
        std::array<Detail::DirectionRow, 9> rows {};
        for (size_t place = 0; place < Clockwise.size(); ++place) {
            auto& row = rows[size_t(Clockwise[place])];
            row.Offset = ClockwiseOffsets[place];
            // From UpLeft at place 7, two eighths lead to (7 + 2) % 8 = 1, UpRight.
            for (size_t eighths = 0; eighths < 8; ++eighths)
                row.Turned[eighths] = Clockwise[(place + eighths) % Clockwise.size()];
        }
        return rows;
    }

    // Ends only because the turn leads back to `start`.
    std::vector<Direction> ListTurns(Direction start, Direction (*turn)(Direction))
    {
        std::vector directions { start };
        for (auto next = turn(start); next != start; next = turn(next))
            directions.push_back(next);
        return directions;
    }

    /// In single precision throughout, so that an exact diagonal is 45 degrees from both axes.
    float GetAngle(Engine::Vector2 a, Engine::Vector2 b)
    {
        const float lengths = std::sqrt(a.SquaredLength() * b.SquaredLength());
        // A zero vector counts as 0 degrees from any axis.
        if (lengths < 1e-15f)
            return 0;
        // Rounding may push the quotient past 1, where acos gives no number.
        return std::acos(std::clamp(Dot(a, b) / lengths, -1.f, 1.f)) * 57.29578f;
    }

}

constexpr std::array<Detail::DirectionRow, 9> Detail::DirectionRows = MakeRows();

void Detail::ThrowUnknownDirection() { throw Engine::ArgumentError("Unknown direction value"); }

Direction GetDirection(Engine::Vector2Int offset)
{
    // `None` is not tried, so (0, 0) throws.
    for (const auto direction : Clockwise)
        if (GetOffset(direction) == offset)
            return direction;
    throw Engine::ArgumentError("Specified vector can't be converted into direction: (" + std::to_string(offset.X) +
        ", " + std::to_string(offset.Y) + ")");
}

std::vector<Direction> GetQuarterTurnsCW(Direction start) { return ListTurns(start, &Rotate90CW); }
std::vector<Direction> GetQuarterTurnsCCW(Direction start) { return ListTurns(start, &Rotate90CCW); }

Direction CalculateNearestAxis(Engine::Vector2 vector, float detectionAngle)
{
    // Order decides between several axes within the angle: (3, 1) lies 72 degrees from up and 18
    // from right, so 80 gives Up and 45 gives Right.
    for (const auto axis : { Direction::Up, Direction::Right, Direction::Down, Direction::Left })
        if (GetAngle(vector, Engine::Vector2(GetOffset(axis))) <= detectionAngle)
            return axis;
    return Direction::None;
}

}

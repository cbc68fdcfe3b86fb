/*
 * Picks one step at a time from seeded dice and from what Sight finds on the screen. Choose first
 * finishes what is owed, such as lifting fingers or coming back to the window, then rolls for
 * leaving, help and disturbances, and otherwise plays on through ChooseInGame. Two moods, wild and
 * impatient, shift the odds and are drawn again whenever the phase runs out. All dice share one
 * generator, so an added, dropped or moved draw changes every later step of a seed. The aim is
 * filled in beside the step and is empty for steps without one.
 */
#include "player/TirelessPlayer.h"

#include "engine/graphics/Display.h"

#include <algorithm>
#include <array>
#include <csignal>

namespace Morvane {

using enum PlayerStep::Kind;

namespace {

    constexpr int LastFinger = 2; ///< besides the mouse, which is 0

    // An ending needn't begin at a slash: "Shop/ButtonClose" ends with "Close" just like
    // "Shop/Close" does.
    bool EndsWithAny(const std::string& name, std::initializer_list<const char*> endings)
    {
        return std::ranges::any_of(endings, [&name](const char* ending) { return name.ends_with(ending); });
    }

    // Things with these names count as touched a tenth as often in TouchThing, so they are chosen
    // again long after others have had their turn.
    bool LeadsOn(const std::string& name)
    {
        return EndsWithAny(name,
            { "Close", "Play", "Next", "Start", "Home", "Take", "Understood", "Done", "Quests", "Tap", "Leave",
                "Cancel", "LookAtBoard/Back" });
    }

    /// For somebody who has something else in mind.
    bool LeadsAside(const std::string& name)
    {
        // A slash in an ending asks for the parent too: "Panel/Look" fits, "Board/Look" doesn't.
        // TouchThing passes these over while the player is careful.
        return EndsWithAny(name, { "Plus", "Settings", "Options", "Buy", "Card", "Help", "Change", "Panel/Look" });
    }

}

// Dice

Engine::Vector2Int TirelessPlayer::DrawPoint()
{
    // Draw takes a remainder, so the point lies between 0 and the size less 1, and the window has
    // to be at least one pixel wide and high.
    const auto size = Engine::Display::GetWindowSize();
    return { Draw(size.X), Draw(size.Y) };
}

Engine::Vector2Int TirelessPlayer::DrawPointNear(Engine::Vector2 center, Engine::Vector2 size)
{
    // Stays within the middle 80 percent of the width, away from the edges. A middle of 200 and a
    // width of 100 give 160 to 240. With a middle of 0, the result serves as an offset, as in Rub.
    const auto draw = [this](float middle, float width) {
        return int(middle + width * 0.8f * (float(Draw(1001)) / 1000 - 0.5f));
    };
    return { draw(center.X, size.X), draw(center.Y, size.Y) };
}

/// Fades and loads take up to a second: most steps follow within them.
int TirelessPlayer::DrawPause()
{
    if (_isCareful)
        return Draw(20, 90);
    // Half of the pauses last 0 to 11 frames, four in ten 10 to 60, and one in ten 60 to 300.
    const int kind = Draw(10);
    return kind < 5 ? Draw(12) : kind < 9 ? Draw(10, 60) : Draw(60, 300);
}

// What comes next

void TirelessPlayer::SetCareful(bool isCareful)
{
    // On becoming careful, he first takes his extra fingers off the screen, one for each of the
    // next steps. The phase of 0 makes the next Choose draw the moods anew, and both come out
    // false for a careful player. The flag has to be set after this comparison, and a repeated
    // call changes nothing.
    if (isCareful && !_isCareful) {
        _liftedFinger = LastFinger;
        _phase = 0;
    }
    _isCareful = isCareful;
}

PlayerStep TirelessPlayer::Choose()
{
    // The phase starts at 0, so the first call already draws the moods. A drawn 10 lasts for this
    // step and ten more.
    if (--_phase < 0) {
        _phase = Draw(10, 80);
        _isWild = !_isCareful && Happens(40);
        _isImpatient = !_isCareful && Happens(70);
    }
    PlayerStep step;
    _aim.clear();
    // The order matters: fingers 2 and 1 are lifted first, then a lost focus or hidden window
    // comes back, before any chance can get between. A careful player neither leaves nor disturbs,
    // and gets help in one of 30 steps even if he is poor. Others leave in one of 250 steps, or
    // one of 30 while waiting.
    if (_liftedFinger > 0)
        step = { .Done = Drop, .Value = _liftedFinger--, .Way = { { 1, DrawPoint() } } };
    else if (const auto back = std::exchange(_comesBack, {}))
        step = { .Done = *back, .Value = 1, .Frames = DrawPause() };
    else if (!_isCareful && Draw(_isWaiting ? 30 : 250) == 0)
        step = Leave();
    else if ((_isCareful || !_isPoor) && Draw(_isCareful ? 30 : 100) == 0)
        step = Help();
    else if (!_isCareful && Happens(_isWild ? 6 : 1))
        step = Disturb();
    else
        step = ChooseInGame();
    return step;
}

PlayerStep TirelessPlayer::ChooseInGame()
{
    // Comes before everything else in the game, but Choose may still put a departure, help or a
    // disturbance between the two taps; the second one then waits here.
    if (const auto second = std::exchange(_secondTap, {})) {
        _aim = "again";
        return *second;
    }
    // He is already watching the hand, and its direction shows best if he looks again at once, not
    // after other steps.
    if (_hand)
        if (const auto step = FollowHand())
            return *step;
    // Each of these may find nothing, and then the next is tried, down to a blind touch.
    // Impatience raises the share of moves to 95 percent, wildness lowers it to 30.
    if (Happens(_isImpatient ? 95 : _isWild ? 30 : 80))
        if (const auto step = Move())
            return *step;
    if (Happens(_isWild ? 20 : 40))
        if (const auto step = UseTool())
            return *step;
    if (Happens(_isWild ? 20 : 50))
        if (const auto step = FollowHand())
            return *step;
    if (Happens(_isWild ? 60 : 90)) {
        const auto step = TouchThing();
        // Nothing to touch is taken as a sign that something loads or fades, which makes Choose
        // leave more often.
        _isWaiting = !step;
        if (step)
            return *step;
    }
    switch (Draw(4)) {
    case 0:
        return Tap(DrawPoint());
    case 1:
        return Swipe(DrawPoint(), DrawPoint());
    case 2:
        return Rub(DrawPoint());
    default:
        return { .Done = Touch, .Way = { { Draw(30, 300), DrawPoint() } }, .Frames = DrawPause() };
    }
}

std::optional<PlayerStep> TirelessPlayer::Move()
{
    // An impatient player doesn't wait for the board to rest. Hasty moves are for the wild one
    // alone, when there are no others.
    auto moves = _isImpatient || Sight::IsBoardAtRest() ? Sight::FindMoves() : std::vector<Sight::Move>();
    if (moves.empty() && _isWild)
        moves = Sight::FindHastyMoves();
    if (moves.empty())
        return {};
    if (_isImpatient && Happens(20))
        return PlayerStep { .Done = Strew, .Value = Draw(1, 8), .Frames = Draw(30) };
    if (_isImpatient) // special chips do the most at the same moment
        std::ranges::stable_partition(moves, &Sight::Move::IsSpecial);
    // The best move gets 70 percent and its share of the rest: with four moves, 77.5 percent.
    const auto& move = moves[Happens(70) ? 0 : size_t(Draw(int(moves.size())))];
    const Engine::Vector2Int from { int(move.From.X), int(move.From.Y) };
    const Engine::Vector2Int to { int(move.To.X), int(move.To.Y) };
    _aim = "move";
    // Equal pixels mean a chip that is tapped, not exchanged.
    if (from == to)
        return TapTwice(from);
    auto step = Swipe(from, to);
    if (_isImpatient)
        step.Frames = Draw(30);
    return step;
}

/// He looks for a moment where the hand goes, and does the same.
std::optional<PlayerStep> TirelessPlayer::FollowHand()
{
    const auto hand = Sight::FindHand();
    if (!hand)
        return {};
    // Takes two calls: the first notes where the hand is and waits 5 to 15 frames, the second
    // compares. Clearing the note lets the next call begin afresh.
    const auto before = std::exchange(_hand, {});
    _aim = "hand";
    if (!before) {
        _hand = hand;
        return PlayerStep { .Done = Wait, .Frames = Draw(5, 15) };
    }
    const Engine::Vector2Int point { int(hand->X), int(hand->Y) };
    // More than 3 pixels count as movement, and the swipe goes 200 pixels that way from where the
    // hand is now. From (100, 100) to (106, 108) is a length of 10, so the way is taken 20 times
    // and the swipe ends at (226, 268).
    if (const auto way = *hand - *before; way.Length() > 3 && Happens(80)) {
        const auto far = way * (200 / way.Length());
        return Swipe(point, point + Engine::Vector2Int { int(far.X), int(far.Y) });
    }
    if (Happens(30))
        return Rub(point);
    if (Happens(35))
        return TapTwice(point);
    auto step = Tap(point);
    // The same point once more in the way makes a long press out of the tap.
    if (Happens(50))
        step.Way.push_back({ Draw(30, 300), point });
    return step;
}

std::optional<PlayerStep> TirelessPlayer::UseTool()
{
    auto tools = Sight::FindThings();
    // The center has to be in reach, since that is where Rub puts the finger down.
    std::erase_if(tools, [](const auto& thing) { return !thing.IsTool() || !Sight::IsInReach(thing, thing.Center); });
    if (tools.empty())
        return {};
    const auto& tool = tools[size_t(Draw(int(tools.size())))];
    _aim = tool.GetName();
    return Rub({ int(tool.Center.X), int(tool.Center.Y) });
}

std::optional<PlayerStep> TirelessPlayer::TouchThing()
{
    const auto things = Sight::FindThings();
    if (things.empty())
        return {};
    std::optional<PlayerStep> best;
    int leastTouched = 0;
    // Of eight random tries, the one with the least touched name wins, and on a tie the earlier
    // one. A tenth is rounded down: a "Close" touched 25 times counts as 2 and still goes before
    // something touched 3 times.
    for (int attempt = 0; attempt < 8; ++attempt) {
        const auto& thing = things[size_t(Draw(int(things.size())))];
        const auto point = DrawPointNear(thing.Center, thing.Size);
        if (!Sight::IsInReach(thing, Engine::Vector2(point)))
            continue;
        const auto name = thing.GetName();
        if (_isCareful && LeadsAside(name))
            continue;
        const int touched = _touched[name] / (LeadsOn(name) ? 10 : 1);
        if (best && touched >= leastTouched)
            continue;
        leastTouched = touched;
        _aim = name;
        if (thing.Is == Sight::Thing::Kind::Button)
            best = Tap(point);
        else if (thing.Is == Sight::Thing::Kind::Field && Happens(70))
            best = PlayerStep { .Done = Type, .Text = std::string(size_t(Draw(1, 4)), char('a' + Draw(26))) };
        else
            best = Happens(50) ? Rub(point) : Tap(point);
    }
    // The aim was set together with the best step, so it names the chosen thing and not the last
    // one tried.
    if (best)
        ++_touched[_aim];
    return best;
}

// Steps

PlayerStep TirelessPlayer::Tap(Engine::Vector2Int point)
{
    return { .Done = Touch, .Way = { { Draw(1, 5), point } }, .Frames = DrawPause() };
}

/// Some things want two, one soon after the other.
PlayerStep TirelessPlayer::TapTwice(Engine::Vector2Int point)
{
    auto step = Tap(point);
    // The copy keeps the same point and pause, and ChooseInGame returns it as the next step in the
    // game.
    step.Frames = Draw(3, 10);
    _secondTap = step;
    return step;
}

PlayerStep TirelessPlayer::Swipe(Engine::Vector2Int from, Engine::Vector2Int to)
{
    return { .Done = Touch, .Way = { { 1, from }, { Draw(3, 15), to } }, .Frames = DrawPause() };
}

/// To and fro over the middle of the screen, where the pet sits, or from mark to mark. Most tools work beside the
/// finger.
PlayerStep TirelessPlayer::Rub(Engine::Vector2Int from)
{
    const auto size = Engine::Vector2(Engine::Display::GetWindowSize());
    const auto marks = Happens(70) ? Sight::FindMarks() : std::vector<Engine::Vector2>();
    const float reach = size.Y * (Happens(50) ? 0.07f : 0.2f);
    // One offset for all strokes, as a tool keeps its distance from the finger. With a window 1000
    // high and the longer reach of 200, it is up to 80 pixels either way.
    const auto beside = DrawPointNear({}, { reach, reach });
    const int rest = Draw(5, 90);
    PlayerStep step { .Done = _isCareful || Happens(80) ? Touch : Grab, .Way = { { 1, from } }, .Frames = DrawPause() };
    for (int strokes = Draw(2, 16); strokes > 0; --strokes) {
        if (marks.empty()) {
            // Both widths go by the height, so the area doesn't change with the window's width. At
            // a height of 1000, it is 160 pixels to each side and 320 up and down.
            step.Way.push_back({ Draw(5, 40), DrawPointNear(size * 0.5f, { size.Y * 0.4f, size.Y * 0.8f }) });
            continue;
        }
        const auto& mark = marks[size_t(Draw(int(marks.size())))];
        const auto point = Engine::Vector2Int { int(mark.X), int(mark.Y) } + beside;
        step.Way.push_back({ Draw(5, 20), point });
        // Lingers beside the mark with a tremble of up to 4 pixels before it goes on.
        step.Way.push_back({ rest, point + Engine::Vector2Int { Draw(-4, 4), Draw(-4, 4) } });
    }
    return step;
}

PlayerStep TirelessPlayer::Disturb()
{
    const int pause = DrawPause();
    switch (Draw(9)) {
    case 0:
    case 1: // Nobody touches a window that he can't see.
        // Remembered so that the next Choose sends the same kind with 1 in place of 0.
        _comesBack = Happens(50) ? Focus : Show;
        return { .Done = *_comesBack, .Value = 0, .Frames = pause };
    case 2:
        return { .Done = Resize, .Way = { { 0, { Draw(200, 1800), Draw(300, 1400) } } }, .Frames = pause };
    case 3: {
        constexpr std::array Spans { 60, 3600, 86400, 86400 * 40 };
        return { .Done = Clock, .Value = Spans[size_t(Draw(4))] * (Happens(70) ? 1 : -1), .Frames = pause };
    }
    case 4: { // a busy computer, or a fast screen
        constexpr std::array FramesPerSecond { 10, 25, 60, 144 };
        return { .Done = Pace, .Value = FramesPerSecond[size_t(Draw(4))], .Frames = pause };
    }
    case 5:
        return { .Done = Scroll, .Value = Draw(-3, 3), .Way = { { 0, DrawPoint() } }, .Frames = pause };
    case 6:
        return { .Done = Press, .Value = Draw(7), .Frames = pause };
    case 7: { // beyond the window's edge
        const auto size = Engine::Display::GetWindowSize();
        return { .Done = Drop,
            .Way = { { Draw(20), { Draw(-200, size.X + 200), Draw(-200, size.Y + 200) } } },
            .Frames = pause };
    }
    default: // a second finger
        // Fingers 1 and 2 alone; the mouse, 0, isn't drawn here.
        return { .Done = Happens(50) ? Grab : Touch,
            .Value = Draw(1, LastFinger),
            .Way = { { 1, DrawPoint() }, { Draw(30), DrawPoint() } },
            .Frames = Draw(10) };
    }
}

/// Whoever has too little sees little of the game, and whoever never runs out of lives neither.
PlayerStep TirelessPlayer::Help()
{
    constexpr std::array Items { "Soft", "Lives", "Hard" };
    const auto& item = Items[size_t(Draw(3))];
    // Drawn even if something else is given. A careful player gets one life; others get one or
    // lose up to five, half and half.
    const int lives = _isCareful || Happens(50) ? 1 : -Draw(1, 5);
    // This compares pointers, not letters, which works because both come from the same array.
    return { .Done = Give, .Value = item == Items[1] ? lives : Draw(10, 1000), .Text = item, .Frames = 1 };
}

PlayerStep TirelessPlayer::Leave()
{
    // Half of all departures close the game the ordinary way, a quarter send a signal that a
    // process can handle, and a quarter kill it.
    switch (Draw(4)) {
    case 0:
        return { .Done = Signal, .Value = std::array { SIGHUP, SIGINT, SIGTERM }[size_t(Draw(3))] };
    case 1:
        return { .Done = Kill };
    default:
        return { .Done = Close, .Frames = DrawPause() };
    }
}

}

/*
 * Turns the running scenes into what a player could see and touch: things, texts, the hint hand,
 * marks, and the moves on a level's board. Each query walks the scenes or asks the board's systems
 * anew and keeps nothing between calls, so a result holds just for the moment it was taken. Places
 * go from world or canvas through ToScreen and FromScreen into window pixels; IsInReach goes the
 * other way and asks the game's own hit test. Without a level or a main camera, the board queries
 * come back empty or false.
 */
#include "player/Sight.h"

#include "core/app/controls/GameControlsSystem.h"
#include "engine/World.h"
#include "engine/content/AssetStore.h"
#include "engine/graphics/Camera.h"
#include "engine/graphics/Display.h"
#include "engine/graphics/SpriteRenderer.h"
#include "engine/graphics/TextLabel.h"
#include "engine/input/DragGesture.h"
#include "engine/input/Pointers.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Image.h"
#include "engine/ui/InputField.h"
#include "match3/board/GridSystem.h"
#include "match3/board/actions/ChipActivationPlayerAction.h"
#include "match3/board/actions/ChipMovePlayerAction.h"
#include "match3/board/actions/PlayerActionCollector.h"
#include "match3/board/cell/CellComponent.h"
#include "match3/board/chip/ChipComponent.h"
#include "match3/board/stabilization/FieldStabilizationSystem.h"
#include "match3/rules/matching/MatchSystem.h"
#include "player/PlayedGame.h"

namespace Morvane::Sight {

namespace {

    // Screen points count upwards from the lower edge, the results here downwards from the
    // window's upper edge, which is why Y is taken from the area's maximum. With a window area
    // from (100, 0) to (900, 600), the point (150, 580) becomes (50, 20).
    Engine::Vector2 FromScreen(Engine::Vector2 point)
    {
        const auto area = Engine::Display::GetWindowArea();
        return { point.X - area.GetMin().X, area.GetMax().Y - point.Y };
    }

    // What hangs below a canvas is placed by that canvas, everything else by the main camera. If
    // there is no camera, the place comes back unchanged instead of failing.
    Engine::Vector2 ToScreen(const Engine::Renderer& renderer, Engine::Vector2 place)
    {
        if (const auto canvas = renderer.GetObject().GetInParents<Engine::Canvas>())
            return canvas->WorldToScreen(place);
        const auto camera = Engine::Camera::GetMain();
        return camera ? camera->WorldToScreen(place).Flat() : place;
    }

    // Climbs from the object towards its root, and the nearest ancestor that answers decides. An
    // enabled button that can't be pressed ends the climb with nothing, so that a surface further
    // up isn't reported in its place. A disabled button is passed over, and the climb goes on.
    std::optional<Thing::Kind> FindKind(const Engine::SceneObject& object)
    {
        for (const auto* above = &object; above; above = above->GetParent()) {
            if (const auto button = above->Get<Engine::Button>(); button && button->IsActiveAndEnabled())
                return button->IsInteractable() ? std::optional(Thing::Kind::Button) : std::nullopt;
            if (above->Get<Engine::InputField>())
                return Thing::Kind::Field;
            if (above->Get<Engine::IPointerTarget>() || above->Get<Engine::IDragTarget>())
                return Thing::Kind::Surface;
            // Gestures count just while they are active and enabled; the targets above count as
            // soon as they are there.
            if (const auto gesture = above->Get<Engine::Gesture>(); gesture && gesture->IsActiveAndEnabled())
                return Thing::Kind::Surface;
        }
        return {};
    }

    // Hands over the roots alone; a visitor has to go down into the children itself. The kept
    // scene comes last, which matters to FindHand, where a later find replaces an earlier one.
    template <class Visitor>
    void VisitObjects(const Visitor& visitor)
    {
        for (const auto* scene : Engine::World::Current().GetScenes())
            for (const auto& root : scene->GetRoots())
                visitor(*root);
        for (const auto& root : Engine::World::Current().GetKeptScene().GetRoots())
            visitor(*root);
    }

}

std::string Thing::GetName() const
{
    // Joins at most four names, the outermost first. An Icon in Close in Panel in Window in Root
    // gives "Window/Panel/Close/Icon". The limit keeps names short while their endings stay
    // telling, and it is the endings that TirelessPlayer compares.
    std::string name;
    int count = 0;
    for (const auto* above = Object.Get(); above && count < 4; above = above->GetParent(), ++count)
        name = above->GetName() + (name.empty() ? "" : "/") + name;
    return name;
}

bool Thing::IsTool() const
{
    // The gesture may sit on an ancestor of the touched picture. It has to be enabled and have
    // something that it moves.
    const auto drag = Object->GetInParents<Engine::DragGesture>();
    return drag && drag->IsActiveAndEnabled() && drag->GetMoved();
}

std::vector<Thing> FindThings()
{
    // One entry for each touchable picture, not for each button: a button with three of them is
    // listed three times. Each entry keeps the picture's own object, because IsInReach compares
    // just that with what the hit test finds.
    std::vector<Thing> things;
    VisitObjects([&things](const Engine::SceneObject& root) {
        for (const auto& renderer : root.GetAllInChildren<Engine::Renderer>(Engine::Inactive::Skipped)) {
            if (!renderer->IsTouchable() || !renderer->IsActiveAndEnabled())
                continue;
            const auto kind = FindKind(renderer->GetObject());
            if (!kind)
                continue;
            const auto area = renderer->GetBounds();
            // Turning Y round swaps the upper and lower corners, hence the absolute values for the
            // size. Bounds from Y 100 to 160 in a window 600 high, with its area starting at 0,
            // give 500 and 440: a center at 470 and a height of 60.
            const auto from = FromScreen(ToScreen(*renderer, area.GetMin()));
            const auto to = FromScreen(ToScreen(*renderer, area.GetMax()));
            things.push_back({ renderer->GetObject(), *kind, (from + to) / 2,
                { std::abs(to.X - from.X), std::abs(to.Y - from.Y) } });
        }
    });
    return things;
}

bool IsInReach(const Thing& thing, Engine::Vector2 point)
{
    // The thing has to be the first hit; anything else in front of it makes the answer false.
    // Points on the left and upper edge count as inside, those at the full width or height don't:
    // 800 pixels reach from 0 to 799.
    const auto& pointers = Engine::World::Current().GetSystem<Engine::Pointers>();
    const auto size = Engine::Vector2(Engine::Display::GetWindowSize());
    if (!pointers.IsEnabled() || point.X < 0 || point.Y < 0 || point.X >= size.X || point.Y >= size.Y)
        return false;
    const auto hits = pointers.HitTest(Engine::Display::FromWindow(point));
    return !hits.empty() && hits.front() == thing.Object;
}

// Needs a main camera. The queries in this namespace that come here check for one first.
Engine::Vector2 FromWorld(Engine::Vector3 place)
{
    return FromScreen(Engine::Camera::GetMain()->WorldToScreen(place).Flat());
}

std::vector<std::string> FindTexts()
{
    std::vector<std::string> texts;
    VisitObjects([&texts](const Engine::SceneObject& root) {
        for (const auto& label : root.GetAllInChildren<Engine::TextLabel>(Engine::Inactive::Skipped)) {
            // A group that has faded out to exactly 0 hides its text; at the faintest alpha above
            // that, the text still counts as readable.
            const auto group = label->GetObject().GetInParents<Engine::CanvasGroup>();
            if (!label->IsActiveAndEnabled() || (group && group->GetAlpha() == 0))
                continue;
            auto& text = texts.emplace_back(label->GetText());
            std::ranges::replace(text, '\n', ' ');
        }
    });
    return texts;
}

std::optional<Engine::Vector2> FindHand()
{
    std::optional<Engine::Vector2> found;
    // Written for both images and sprites, which share the calls used here. The place is that of
    // the transform, not the middle of the picture's bounds.
    const auto look = [&found](const auto& picture) {
        if (!picture.GetPicture() || picture.GetPicture()->GetName() != "tutorial-hand" ||
            !picture.IsActiveAndEnabled())
            return;
        const auto group = picture.GetObject().template GetInParents<Engine::CanvasGroup>();
        if (!group || group->GetAlpha() > 0)
            found = FromScreen(ToScreen(picture, picture.GetTransform().GetPosition().Flat()));
    };
    VisitObjects([&look](const Engine::SceneObject& root) {
        for (const auto& image : root.GetAllInChildren<Engine::Image>(Engine::Inactive::Skipped))
            look(*image);
        for (const auto& sprite : root.GetAllInChildren<Engine::SpriteRenderer>(Engine::Inactive::Skipped))
            look(*sprite);
    });
    return found;
}

std::vector<Engine::Vector2> FindMarks()
{
    std::vector<Engine::Vector2> marks;
    // A lambda can't name itself, so it gets itself as its first argument to go down the tree. An
    // inactive object cuts off its whole branch.
    const auto visit = [&marks](const auto& self, const Engine::SceneObject& object) -> void {
        if (!object.IsActive())
            return;
        // Tagged objects below a canvas are left out, since FromWorld places everything through
        // the camera.
        if (!object.GetTag().empty() && !object.GetInParents<Engine::Canvas>())
            marks.push_back(FromWorld(object.GetTransform().GetPosition()));
        for (const auto& child : object.GetChildren())
            self(self, *child);
    };
    if (Engine::Camera::GetMain())
        VisitObjects([&visit](const Engine::SceneObject& root) { visit(visit, root); });
    return marks;
}

// False as well when no level is there, so a caller can't tell that from a board in motion.
bool IsBoardAtRest()
{
    const auto board = PlayedGame::Find<Match3::FieldStabilizationSystem>("scenes/match3");
    return board && board->IsFieldStable();
}

std::vector<Move> FindMoves()
{
    const auto collector = PlayedGame::Find<Match3::PlayerActionCollector>("scenes/match3");
    const auto controls = PlayedGame::Find<Core::GameControlsSystem>("scenes/match3");
    // As long as this control isn't unlocked, there are no moves to offer, whatever the collector
    // would find.
    const auto moving = Engine::AssetStore::Current().Load<Core::GameControl>("controls/Moves");
    if (!collector || !Engine::Camera::GetMain() ||
        !controls->IsControlInState(moving, Core::GameControl::State::Unlocked))
        return {};
    auto actions = collector->CollectPlayerActions();
    // The heaviest come first, and equals keep the collector's order. TirelessPlayer::Move relies
    // on this when it takes the front one as the best.
    std::ranges::stable_sort(
        actions, [](const auto& first, const auto& second) { return Match3::IsHeavier(first.get(), second.get()); });
    std::vector<Move> moves;
    for (const auto& action : actions) {
        if (const auto* swap = dynamic_cast<Match3::ChipMovePlayerAction*>(action.get())) {
            moves.push_back({ FromWorld(swap->Source->GetTransform().GetPosition()),
                FromWorld(swap->Target->GetTransform().GetPosition()), swap->IsCombination() });
        } else if (const auto* tap = dynamic_cast<Match3::ChipActivationPlayerAction*>(action.get())) {
            // A tap is told by equal ends, which TirelessPlayer::Move looks for. Taps without a
            // chip are dropped, and so are actions of any other kind.
            if (const auto chip = tap->GetChip()) {
                const auto place = FromWorld(chip->GetTransform().GetPosition());
                moves.push_back({ place, place, true });
            }
        }
    }
    return moves;
}

std::vector<Move> FindHastyMoves()
{
    const auto board = PlayedGame::Find<Match3::FieldStabilizationSystem>("scenes/match3");
    const auto grid = PlayedGame::Find<Match3::GridSystem>("scenes/match3");
    const auto matches = PlayedGame::Find<Match3::MatchSystem>("scenes/match3");
    if (!board || !grid || !matches || board->IsFieldStable() || !Engine::Camera::GetMain())
        return {};
    // Tells whether a matching chip is still moving into the cell at this place. Places beyond the
    // grid have no cell and count as no.
    const auto isArriving = [&](Engine::Vector2Int place, const auto& chip) {
        const auto cell = grid->GetCell(place);
        return cell && matches->IsMatchable(chip, cell->GetChip()) && cell->GetChip()->Movement.IsMoving();
    };
    std::vector<Move> moves;
    // Right and up are enough: the pair with a left or lower neighbour turns up when that
    // neighbour has its own turn. For the cell (2, 3) and the way (1, 0), the partner is (3, 3),
    // and the third chip may arrive at (1, 3) or (4, 3).
    for (const auto& cell : grid->GetCells())
        for (const auto way : { Engine::Vector2Int(1, 0), Engine::Vector2Int(0, 1) }) {
            const auto place = cell->GetGridPosition();
            const auto other = grid->GetCell(place + way);
            if (other && matches->IsMatchable(cell->GetChip(), other->GetChip()) &&
                (isArriving(place - way, cell->GetChip()) || isArriving(place + way + way, cell->GetChip())))
                moves.push_back(
                    { FromWorld(cell->GetTransform().GetPosition()), FromWorld(other->GetTransform().GetPosition()) });
        }
    return moves;
}

std::vector<Thing> FindThingsOutOfReach()
{
    const auto size = Engine::Vector2(Engine::Display::GetWindowSize());
    auto things = FindThings();
    std::erase_if(things, [size](const Thing& thing) {
        const auto half = thing.Size / 2;
        // One visible strip is enough to count as inside. A thing 50 wide with its center at X -30
        // ends at -5 and is out; one 70 wide ends at 5 and is still in the window.
        const bool isInWindow = thing.Center.X + half.X > 0 && thing.Center.X - half.X < size.X &&
            thing.Center.Y + half.Y > 0 && thing.Center.Y - half.Y < size.Y;
        return isInWindow || !thing.IsTool();
    });
    return things;
}

}

#pragma once

#include "engine/Rect.h"
#include "engine/Ref.h"
#include "engine/Vector.h"

#include <optional>
#include <string>
#include <vector>

namespace Morvane::Engine {
class SceneObject;
}

namespace Morvane {

/// What a player sees on the screen. All points are the window's pixels, from its upper left corner.
namespace Sight {

    /// Something that answers when it is touched.
    struct Thing {
        enum class Kind { Button, Field, Surface };

        Engine::Ref<Engine::SceneObject> Object;
        Kind Is = Kind::Surface;
        Engine::Vector2 Center;
        Engine::Vector2 Size;

        std::string GetName() const;
        /// It goes with the finger.
        bool IsTool() const;
    };

    /// Whatever could be touched if nothing lay before it.
    std::vector<Thing> FindThings();
    bool IsInReach(const Thing& thing, Engine::Vector2 point);

    Engine::Vector2 FromWorld(Engine::Vector3 place);
    /// All that can be read, each text in one line.
    std::vector<std::string> FindTexts();
    /// The tip of the hand that shows what to do.
    std::optional<Engine::Vector2> FindHand();
    /// Whatever the game itself looks for in the world: dirt, a thorn.
    std::vector<Engine::Vector2> FindMarks();

    struct Move {
        Engine::Vector2 From;
        Engine::Vector2 To; ///< the same for a tap
        bool IsSpecial = false; ///< sets off special chips
    };
    /// A level's; nothing moves on it.
    bool IsBoardAtRest();
    /// On a level's board, the best first.
    std::vector<Move> FindMoves();
    /// While it is not at rest: exchanges of two chips of one colour, beside which a third one arrives.
    std::vector<Move> FindHastyMoves();
    /// Dragged things that nobody can grasp any more.
    std::vector<Thing> FindThingsOutOfReach();

}

}

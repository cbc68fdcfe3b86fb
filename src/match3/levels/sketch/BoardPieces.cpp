/*
 * Looks up the templates and blocker kinds that a board may name, in tables that come from one
 * asset. Describe ties the tables to the asset's fields, and the getters share FindPiece. An
 * unknown name throws there, so callers use the returned reference without a check.
 */
#include "match3/levels/sketch/BoardPieces.h"

#include "engine/Error.h"
#include "engine/TypeBuilder.h"
#include "engine/content/AssetStore.h"

namespace Morvane::Match3 {

REGISTER_TYPE(BoardPieces);

void BoardPieces::Blocker::Describe(Engine::TypeBuilder<Blocker>& type)
{
    type.Field("chip", &Blocker::Chip)
        .Field("holder", &Blocker::Holder)
        .Field("size", &Blocker::Size)
        .Field("health", &Blocker::Health);
}

// Lists the cells row by row from the upper left at (0, 0), with Y falling: a size of 2 by 2 gives
// (0, 0), (1, 0), (0, -1) and (1, -1). A size of 0 in either direction gives no cells, which
// BlockerSketch takes as leave to follow any run.
std::vector<Engine::Vector2Int> BoardPieces::Blocker::GetCells() const
{
    std::vector<Engine::Vector2Int> cells;
    for (int y = 0; y < Size.Y; ++y)
        for (int x = 0; x < Size.X; ++x)
            cells.push_back({ x, -y });
    return cells;
}

void BoardPieces::Describe(Engine::TypeBuilder<BoardPieces>& type)
{
    type.Field("chips", &BoardPieces::_chips)
        .Field("specialChips", &BoardPieces::_specialChips)
        .Field("parts", &BoardPieces::_parts)
        .Field("blockers", &BoardPieces::_blockers);
}

// Nothing is remembered here: each call asks the store that is current at that moment.
const BoardPieces& BoardPieces::Get() { return *Engine::AssetStore::Current().Load<BoardPieces>("match3/pieces"); }

template <class Piece>
static const Piece& FindPiece(const Core::KeyValueList<std::string, Piece>& pieces, const std::string& name)
{
    if (const auto* piece = pieces.Find(name))
        return *piece;
    // The known keys go into the message, so that it can suggest a name for a misspelt one.
    throw Engine::FormatError("A board can't hold " + Engine::ContentReader::Suggest(name, pieces.GetKeys()));
}

const BoardPieces::Template& BoardPieces::GetChip(const std::string& letter) const { return FindPiece(_chips, letter); }
const BoardPieces::Template& BoardPieces::GetPart(const std::string& name) const { return FindPiece(_parts, name); }
const BoardPieces::Blocker& BoardPieces::GetBlocker(const std::string& kind) const
{
    return FindPiece(_blockers, kind);
}

}

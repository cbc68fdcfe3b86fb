#include "match3/levels/Level.h"

#include "engine/TypeBuilder.h"
#include "match3/levels/BoardSketch.h"

namespace Morvane::Match3 {

REGISTER_TYPE(Level);

void Level::Describe(Engine::TypeBuilder<Level>& type)
{
    type.Field("_tipBooster", &Level::_tipBooster)
        .Field("_randomSeeds", &Level::_randomSeeds)
        .Field("_board", &Level::_board)
        .Field("_levelLayout", &Level::_levelLayout);
}

void Level::OnLoaded()
{
    if (_levelLayout.empty() && !_board.empty())
        _levelLayout = BoardSketch(_board).ToLayout();
}

}

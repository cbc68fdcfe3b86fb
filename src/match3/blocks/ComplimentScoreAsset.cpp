/*
 * Registers the score as a data field; it stays 0 unless data sets it.
 */
#include "match3/blocks/ComplimentScoreAsset.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

REGISTER_TYPE(ComplimentScoreAsset);

void ComplimentScoreAsset::Describe(Engine::TypeBuilder<ComplimentScoreAsset>& type)
{
    type.Field("_score", &ComplimentScoreAsset::_score);
}

}

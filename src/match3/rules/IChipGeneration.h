/*
 * Lets listeners hear of generated chips along with the source of each, in an order given when
 * they subscribe.
 */
#pragma once

#include "engine/Handler.h"
#include "match3/rules/GenerationSource.h"

namespace Morvane::Match3 {

class ChipComponent;
struct ChipGenerationHandlerOrder;

/// Tells of every chip that comes onto the board.
class IChipGeneration {
public:
    using GeneratedHandler = Engine::Handler<ChipComponent&, GenerationSource>;

    virtual ~IChipGeneration() = default;

    // The order type is only declared here; callers need its definition.
    virtual void AddChipGeneratedEventHandler(
        const GeneratedHandler& handler, const ChipGenerationHandlerOrder& order) = 0;
    virtual void RemoveChipGeneratedEventHandler(const GeneratedHandler& handler) = 0;
};

}

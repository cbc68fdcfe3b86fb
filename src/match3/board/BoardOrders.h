#pragma once

#include "core/util/KeyValueList.h"
#include "engine/Asset.h"
#include "engine/content/FieldValue.h"

#include <string>

namespace Morvane::Match3 {

/// A named place in one of the board's orders. In content it is the name alone; the number stands in the one table.
struct NamedOrder {
    std::string Name;
    int Value = 0;
};

/// The place of a controller among those that a chip asks when it is hit: the highest value comes first. One chip has
/// one controller for each value.
struct ImpactPriority : NamedOrder { };

/// The place of a handler among those that run when the board has settled, ascending.
struct FieldStabilizationOrder : NamedOrder { };

/// The place of a handler among those that hear of a new chip, ascending.
struct ChipGenerationHandlerOrder : NamedOrder { };

/// The table of them all, at `match3/orders`.
class BoardOrders final : public Engine::Asset {
public:
    static void Describe(Engine::TypeBuilder<BoardOrders>& type);

    /// An error in the log, and 0, for a name that the table lacks.
    static ImpactPriority GetImpactPriority(const std::string& name);
    static FieldStabilizationOrder GetStabilizationOrder(const std::string& name);
    static ChipGenerationHandlerOrder GetGenerationOrder(const std::string& name);

private:
    using Table = Core::KeyValueList<std::string, int>;

    static NamedOrder Find(Table BoardOrders::* table, const std::string& name);

    Table _impactPriorities;
    Table _stabilizationOrders;
    Table _generationOrders;
};

}

template <>
struct Morvane::Engine::FieldValue<Morvane::Match3::ImpactPriority> {
    static void Read(Match3::ImpactPriority& into, const ContentValue& value, ContentReader&)
    {
        into = Match3::BoardOrders::GetImpactPriority(value.AsText());
    }
    static void Redirect(Match3::ImpactPriority&, const CloneMap&) { }
};

template <>
struct Morvane::Engine::FieldValue<Morvane::Match3::FieldStabilizationOrder> {
    static void Read(Match3::FieldStabilizationOrder& into, const ContentValue& value, ContentReader&)
    {
        into = Match3::BoardOrders::GetStabilizationOrder(value.AsText());
    }
    static void Redirect(Match3::FieldStabilizationOrder&, const CloneMap&) { }
};

template <>
struct Morvane::Engine::FieldValue<Morvane::Match3::ChipGenerationHandlerOrder> {
    static void Read(Match3::ChipGenerationHandlerOrder& into, const ContentValue& value, ContentReader&)
    {
        into = Match3::BoardOrders::GetGenerationOrder(value.AsText());
    }
    static void Redirect(Match3::ChipGenerationHandlerOrder&, const CloneMap&) { }
};

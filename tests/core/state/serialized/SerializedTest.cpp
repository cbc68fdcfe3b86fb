/*
 * Checks how date intervals answer questions about time and how content text turns into typed
 * values. Interval rules are tested directly. The loading test then sends JSON through the asset
 * store, where Describe ties each key to a member, and reads the members back. Wrong text is
 * judged by what lands in the log, not by the asset that comes back.
 */
#include "core/state/serialized/DateTimeInterval.h"
#include "core/state/serialized/TypeReference.h"

#include "core/state/items/RewardInstance.h"
#include "engine/content/AssetStore.h"
#include "support/LogWatch.h"

#include <gmock/gmock.h>

namespace Morvane::Core {

TEST(DateTimeIntervalTest, IncludesBothEnds)
{
    const auto at = [](int hour) { return Engine::DateTime(2026, 1, 1, hour); };
    const DateTimeInterval interval { at(10), at(12) };
    EXPECT_TRUE(interval.IsInInterval(at(10)));
    EXPECT_TRUE(interval.IsInInterval(at(12)));
    EXPECT_FALSE(interval.IsInInterval(at(13)));
    // Being actual does not need a start: 9 lies before 10 and still counts.
    EXPECT_TRUE(interval.IsActual(at(9)));
    EXPECT_TRUE(interval.Intersects({ at(11), at(13) }));
    EXPECT_TRUE(interval.Intersects({ at(9), at(11) }));
    // An interval from 9 to 13 encloses 10 to 12 but has neither of its ends inside, and the
    // answer is false. In both cases above, 11 lies inside.
    EXPECT_FALSE(interval.Intersects({ at(9), at(13) }));
}

class SerializedAsset final : public Engine::Asset {
public:
    static void Describe(Engine::TypeBuilder<SerializedAsset>& type)
    {
        type.Field("_kind", &SerializedAsset::Kind)
            .Field("_span", &SerializedAsset::Span)
            .Field("_interval", &SerializedAsset::Interval);
    }

    TypeReference<RewardInstance> Kind;
    Engine::TimeSpan Span;
    DateTimeInterval Interval;
};
REGISTER_TYPE(SerializedAsset);

TEST(SerializedTest, ContentNamesClassesSpansAndDates)
{
    LogWatch log;
    Engine::World world;
    const auto load = [](const std::string& fields) {
        return std::dynamic_pointer_cast<SerializedAsset>(
            Engine::AssetStore::Current().LoadText("test", R"({ "type": "SerializedAsset", )" + fields + "}"));
    };
    const auto asset = load(R"("_kind": "CountedItemMaxRewardInstance", "_span": "0:30:00",
        "_interval": { "_from": "12/24/2026", "_to": "12/26/2026 18:00:00 local" })");
    EXPECT_EQ(asset->Kind.GetType(), Engine::Type::Find("CountedItemMaxRewardInstance"));
    EXPECT_EQ(asset->Span, Engine::TimeSpan::FromMinutes(30));
    EXPECT_EQ(asset->Interval.From, Engine::DateTime(2026, 12, 24));
    EXPECT_EQ(asset->Interval.To.GetKind(), Engine::DateTimeKind::Local);

    const std::pair<std::string, std::string> wrong[] = {
        { R"("_kind": "CountedItemMaxRewordInstance")", "unknown class" },
        { R"("_kind": "CountedItem")", "is no RewardInstance" },
        { R"("_span": "soon")", "was not recognized" },
    };
    for (const auto& [fields, text] : wrong) {
        // The asset is dropped because only the log matters. Each wrong text must leave exactly
        // one entry, so Take has to empty the log between rounds.
        load(fields);
        EXPECT_THAT(log.Take(), testing::ElementsAre(testing::HasSubstr(text)));
    }
}

}

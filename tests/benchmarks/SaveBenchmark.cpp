/*
 * Measures the way of a large save from objects to JSON text, back again, and into files.
 * SavedRecord::Sync describes the fields once for both directions, and the state passed to it
 * decides whether they are written or read. GrownUpSave hands out its groups one by one with a
 * file name, so the benchmarks go through the same data.
 */
#include "core/state/DeserializationState.h"
#include "core/state/JsonNodeSerializer.h"
#include "core/state/SerializationState.h"
#include "engine/platform/FileFolder.h"

#include <benchmark/benchmark.h>

#include <cstdlib>
#include <filesystem>

namespace Morvane::Core {

/// What a long game leaves of one thing: a quest, a decoration, a room.
struct SavedRecord final : ISynchronizable {
    // Not const, since reading fills the same fields; WriteRecords therefore needs records it may
    // change too.
    void Sync(State& state) override
    {
        state.Sync("id", Id);
        state.Sync("state", Number);
        state.Sync("progress", Progress);
        state.Sync("isSeen", IsSeen, false);
        state.Sync("changed", Changed);
        state.Sync("place", Place);
    }

    std::string Id = "718d8d79482f40048985327207ddc1d6";
    int Number = 3;
    float Progress = 1 / 3.f;
    bool IsSeen = true;
    Engine::DateTime Changed { 2026, 12, 19, 13, 6, 58 };
    Engine::Vector2Int Place { 4, 7 };
};

/// Eight groups with 300 KB together.
struct GrownUpSave {
    GrownUpSave()
    {
        // Eight times 160 makes 1,280 records, so 300 KB comes to some 230 bytes each.
        for (auto& records : Groups)
            records.resize(160);
    }

    template <class Visitor>
    void Visit(const Visitor& visit)
    {
        for (size_t i = 0; i < std::size(Groups); ++i)
            visit(std::to_string(i) + ".json", Groups[i]);
    }

    std::vector<SavedRecord> Groups[8];
};

static std::string WriteRecords(std::vector<SavedRecord>& records)
{
    SerializationState state;
    state.Sync("records", records);
    return JsonNodeSerializer().Serialize(state.GetRoot());
}

static void MakeSaveText(benchmark::State& timer)
{
    GrownUpSave save;
    size_t size = 0;
    for (auto _ : timer) {
        // Set back in each round, so the counter tells the size of one save and not the sum of all
        // rounds.
        size = 0;
        save.Visit([&](const std::string&, auto& records) { size += WriteRecords(records).size(); });
    }
    timer.counters["bytes"] = double(size);
}
BENCHMARK(MakeSaveText)->Unit(benchmark::kMillisecond);

static void ReadSaveText(benchmark::State& timer)
{
    GrownUpSave save;
    // One text serves all eight groups, as their records start out with the same values.
    const std::string text = WriteRecords(save.Groups[0]);
    for (auto _ : timer)
        save.Visit([&](const std::string&, auto& records) {
            // The state works on a reference into this tree, so the root must stay alive until
            // Sync is done.
            const auto root = JsonNodeSerializer().Deserialize(text);
            DeserializationState state(dynamic_cast<DictionaryNode&>(*root));
            state.Sync("records", records);
        });
}
BENCHMARK(ReadSaveText)->Unit(benchmark::kMillisecond);

/// All files have changed; the time goes to the disk.
static void WriteSaveFiles(benchmark::State& timer)
{
    std::string path = (std::filesystem::temp_directory_path() / "morvane-XXXXXX").string();
    // mkdtemp replaces the six X in `path` itself, so the same string later names the folder to
    // remove.
    Engine::FileFolder folder(mkdtemp(path.data()));
    GrownUpSave save;
    for (auto _ : timer)
        save.Visit([&](const std::string& name, auto& records) {
            // Makes the text differ from the one this file got in the round before.
            ++records[0].Number;
            folder.Write(name, WriteRecords(records));
        });
    std::filesystem::remove_all(path);
}
BENCHMARK(WriteSaveFiles)->Unit(benchmark::kMillisecond);

}

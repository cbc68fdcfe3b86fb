/*
 * Writes texts in the format of Linux's memory pressure file, lets MemoryPressure watch them while
 * the game runs, and counts the warnings that reach a component.
 */
#include "engine/platform/MemoryPressure.h"

#include "engine/TypeBuilder.h"
#include "support/SceneTest.h"
#include "support/TemporaryFolder.h"

#include <fstream>

namespace Morvane::Engine {

class HungryComponent final : public Component {
public:
    int Warnings = 0;

private:
    void OnLowMemory() override { ++Warnings; }
};
REGISTER_TYPE(HungryComponent);

class MemoryPressureTest : public SceneTest { };

TEST_F(MemoryPressureTest, TheGameIsWarnedWhileProgramsWaitForMemory)
{
    const TemporaryFolder folder;
    const auto file = folder.Path / "memory";
    const auto& hungry = Load(R"({ "name": "Hungry", "components": [ { "type": "HungryComponent" } ] })");
    World->GetSystem<MemoryPressure>().Watch(file);

    // Only the short average decides here: 9.99 gives no warning in spite of 50.00 over the longer
    // times, while 25.31 alone does. An empty file must do no harm.
    const std::pair<const char*, bool> cases[] {
        { "", false },
        { "some avg10=9.99 avg60=50.00 avg300=50.00 total=7\nfull avg10=9.00 avg60=0.00 avg300=0.00 total=0\n", false },
        { "some avg10=25.31 avg60=0.00 avg300=0.00 total=7\n", true },
    };
    for (const auto& [text, isWarned] : cases) {
        // The temporary stream closes at the end of the statement, so the text is in the file
        // before the game runs.
        std::ofstream(file) << text;
        hungry.Get<HungryComponent>()->Warnings = 0;
        Run(Seconds(6));
        EXPECT_EQ(hungry.Get<HungryComponent>()->Warnings > 0, isWarned) << text;
    }
}

}

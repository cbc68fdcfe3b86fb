/*
 * Reads the match3 scene from the asset store, without playing a level, and checks the order in
 * which its components stand. The components of all objects are put into one list in the order of
 * the file. A type is then turned into its place in that list, and each chain of types must give
 * rising places.
 */
#include "core/app/di/SceneContext.h"
#include "core/state/saves/SaveGroup.h"
#include "engine/SceneObject.h"
#include "engine/content/AssetStore.h"
#include "match3/board/GridSystem.h"
#include "match3/board/GridZoneSystem.h"
#include "match3/board/actions/BoosterTipSystem.h"
#include "match3/board/input/BaseInputComponent.h"
#include "match3/board/moving/GravitySystem.h"
#include "match3/levels/LevelBuilder.h"
#include "match3/levels/completion/LevelCompletionSystem.h"
#include "match3/rules/generation/GenerationSystem.h"
#include "match3/rules/matching/MatchSystem.h"
#include "match3/rules/shuffle/ShuffleSystem.h"
#include "support/SceneTest.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace Morvane::Game {

using Match3SceneTest = SceneTest;

/// Objects are enabled in the order of the file: the board must stand before it is filled, and be filled before the
/// first zone is chosen and anybody else looks at its cells.
TEST_F(Match3SceneTest, SystemsAreEnabledInTheOrderInWhichTheyNeedEachOther)
{
    const auto objects = Engine::AssetStore::Current().ReadScene("scenes/match3");
    ASSERT_TRUE(objects);
    std::vector<Engine::Ref<Engine::Component>> components;
    // One flat list lets places be compared between different objects as well as within one.
    for (const auto& object : *objects)
        std::ranges::copy(object->GetAllInChildren<Engine::Component>(), std::back_inserter(components));
    // Gives the place of the first component that is a T or derives from it, so a base such as
    // BaseInputComponent finds the concrete input. A type that is not there gets the place after
    // the last component.
    const auto find = [&]<class T>(std::type_identity<T>) {
        return std::ranges::find_if(components, [](const auto& component) {
            return dynamic_cast<const T*>(component.Get()) != nullptr;
        }) - components.begin();
    };
    // The types travel as values of std::type_identity, so they can be deduced from an ordinary
    // call.
    const auto expectOrder = [&]<class... T>(std::type_identity<T>... types) {
        const std::vector places { find(types)... };
        EXPECT_TRUE(std::ranges::is_sorted(places)) << testing::PrintToString(places);
        // A missing type at the end of a chain would still look sorted: among 40 components it
        // gets place 40, which is not below 40. One missing earlier already breaks the order,
        // unless all types after it are missing too, and then the last place tells.
        EXPECT_LT(places.back(), std::ssize(components)) << "one is missing";
    };
    using namespace Match3;
    using std::type_identity;
    expectOrder(type_identity<Core::SceneContext>(), type_identity<Core::SaveGroup>(), type_identity<LevelBuilder>(),
        type_identity<GridSystem>(), type_identity<MatchSystem>(), type_identity<ShuffleSystem>(),
        type_identity<GenerationSystem>(), type_identity<GridZoneSystem>(), type_identity<LevelCompletionSystem>());
    expectOrder(
        type_identity<GridZoneSystem>(), type_identity<BoosterTipSystem>(), type_identity<BaseInputComponent>());
    // A chain of its own, because gravity has to stand between the grid and generation while its
    // place beside matching and shuffling is left open.
    expectOrder(type_identity<GridSystem>(), type_identity<GravitySystem>(), type_identity<GenerationSystem>());
}

}

/*
 * Builds small family trees of impact types and checks how kinship is decided between them and
 * within a set of rules. Each type is given its parents when it is made, so ancestors have to be
 * created first.
 */
#include "match3/board/impact/ImpactType.h"

#include <gtest/gtest.h>

namespace Morvane::Match3 {

TEST(ImpactTypeTest, ARuleTakesItsKindAndAllThatInheritFromIt)
{
    const ImpactTypeRef hit = std::make_shared<ImpactType>();
    const ImpactTypeRef explosion = std::make_shared<ImpactType>(std::vector { hit });
    const ImpactTypeRef bomb = std::make_shared<ImpactType>(std::vector { explosion });
    const ImpactTypeRef match = std::make_shared<ImpactType>(std::vector { hit });

    // Acceptance runs downwards: hit takes bomb, whose parent explosion comes from hit, but bomb
    // does not take hit.
    EXPECT_TRUE(hit->Accepts(*bomb));
    EXPECT_FALSE(bomb->Accepts(*hit));
    // The second argument says what the other type is to this one: hit is an ancestor of bomb,
    // while match merely shares hit with it.
    EXPECT_TRUE(bomb->IsSame(hit.Get(), Kinship::Ancestor));
    EXPECT_TRUE(bomb->IsSame(match.Get(), Kinship::Common));
    EXPECT_FALSE(bomb->IsSame(match.Get(), Kinship::Descendant));
    EXPECT_FALSE(bomb->IsSame(nullptr, Kinship::Common));

    ImpactTypeHashSet rules;
    rules.Add(explosion);
    // The set holds explosion alone. Bomb passes as its descendant, hit fails as its ancestor, and
    // plain Contains wants the very same type.
    EXPECT_TRUE(rules.ContainsIncludingInherited(*bomb));
    EXPECT_FALSE(rules.ContainsIncludingInherited(*hit));
    EXPECT_FALSE(rules.Contains(*bomb));
}

/// Two ways to one ancestor must not cut off what lies behind it.
TEST(ImpactTypeTest, SharedAncestorsKeepTheirOwn)
{
    const ImpactTypeRef root = std::make_shared<ImpactType>();
    const ImpactTypeRef shared = std::make_shared<ImpactType>(std::vector { root });
    const ImpactTypeRef left = std::make_shared<ImpactType>(std::vector { shared });
    const ImpactTypeRef right = std::make_shared<ImpactType>(std::vector { shared });
    const ImpactTypeRef both = std::make_shared<ImpactType>(std::vector { left, right });
    // Root is reached through left or right and then shared, so meeting shared a second time must
    // not end the search early.
    EXPECT_TRUE(root->Accepts(*both));
}

}

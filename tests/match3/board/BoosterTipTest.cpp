/*
 * Checks when a lost level leads to the offer of a booster. LostLevel stands in for the level's
 * info, its end and the equipped boosters, and the fixture binds it to a container together with
 * lives, saves and a seeded random. Create makes the tip system from a template, after which a
 * test loses the level, changes the number of lives and asks for the booster. The offer depends on
 * the failures of the current level and on the lives left, so the order of these calls matters.
 */
#include "match3/board/actions/BoosterTipSystem.h"

#include "core/app/di/Instantiator.h"
#include "core/app/di/ObjectLifetime.h"
#include "core/state/items/CountedItemInstance.h"
#include "core/state/items/InstanceContainers.h"
#include "core/state/items/Lives.h"
#include "core/state/saves/SaveGroup.h"
#include "core/state/variables/DataVariablesManager.h"
#include "core/util/CustomRandom.h"
#include "match3/board/Match3Ids.h"
#include "match3/levels/ICurrentLevelInfoProvider.h"
#include "match3/levels/ILevelEnd.h"
#include "match3/levels/Level.h"
#include "match3/specials/IEquippedBoosters.h"
#include "support/Board.h"
#include "support/SceneTest.h"

namespace Morvane::Match3 {

namespace {

    /// A level that can be lost at will.
    class LostLevel final : public Engine::Object,
                            public ICurrentLevelInfoProvider,
                            public ILevelEnd,
                            public IEquippedBoosters {
    public:
        LostLevel()
        {
            Info.Id = "level-7";
            Info.Level = std::make_shared<Level>();
        }
        Engine::Ref<const CurrentLevelInfo> GetCurrentLevelInfo() const override { return &Info; }
        const LevelReference& GetCurrentLevelReference() const override { return Reference; }
        void AddLevelEndedEventHandler(const EndedHandler& handler, LevelEndedEventReceivingOrder) override
        {
            // Keeps one handler, so a later one takes the place of an earlier one, and the
            // receiving order is ignored.
            _ended = handler;
        }
        bool HasAny() const override { return false; }

        // Calls the stored handler, so tests call Create before they lose.
        void Lose() { _ended(false, LevelResult::Lose); }
        CurrentLevelInfo Info;
        LevelReference Reference;

    private:
        EndedHandler _ended;
    };

}

class BoosterTipTest : public SceneTest {
protected:
    BoosterTipTest()
    {
        // Comes before anything is instantiated with this lifetime.
        _lifetime.Initialize();
        _container.Bind<ICurrentLevelInfoProvider>(Level);
        _container.Bind<ILevelEnd>(Level);
        _container.Bind<IEquippedBoosters>(Level);
        _container.Bind(_instantiator);
        auto& services = Engine::SceneObject::Create("Services");
        // The object stays inactive, as its components are only there to be resolved. The one that
        // needs dependencies gets them by hand below, after the save group and the variables
        // manager are bound.
        services.SetActive(false);
        _container.Bind(services.Add<Core::SaveGroup>());
        _container.Bind(services.Add<Core::DataVariablesManager>());
        auto& items = services.Add<Core::CountedItemInstanceContainer>();
        items.InjectDependencies(_container);
        _container.Bind(items);
        const auto lives = std::make_shared<Core::Lives>();
        SetField(*lives, "_id", std::string("Lives"));
        SetField(*lives, "_maxCount", 5);
        // The player begins with the last life, which is one of the conditions for a tip.
        SetField(*lives, "_startCount", 1);
        _container.Bind(lives);
        for (const auto* name : { "A", "B", "C" }) {
            auto booster = std::make_shared<Core::CountedItem>();
            booster->SetPath(name);
            SetField(*booster, "_id", std::string(name));
            _boosters.emplace_back(std::move(booster));
        }
    }

    // World comes from the base and would otherwise outlive the members of this class. It is reset
    // here, while the level and the container that its objects were given still exist.
    ~BoosterTipTest() override
    {
        _lifetime.Dispose();
        World.reset();
    }

    // The seed decides which of the three boosters is offered: 7 gives B and 42 gives C. The
    // random is bound before the tip is instantiated, so that it can be injected.
    BoosterTipSystem& Create(int seed)
    {
        _random = std::make_shared<Core::CustomRandom>(seed);
        _container.Bind<Core::ICustomRandom>(_random, Match3Ids::Random);
        // Only a pattern: its copy carries the boosters on, while the template itself ends with
        // this method.
        Engine::SceneObject tipTemplate("Tip");
        SetField(tipTemplate.Add<BoosterTipSystem>(), "_boosters", _boosters);
        return *_instantiator.Instantiate(tipTemplate).Get<BoosterTipSystem>();
    }

    Core::CountedItemInstance& GetLives()
    {
        return *_container.Resolve<Core::CountedItemInstanceContainer>()->GetInstance(
            _container.Resolve<Core::Lives>());
    }

    LostLevel Level;

private:
    Core::DependencyContainer _container;
    Core::ObjectLifetime _lifetime;
    // Built from the two members above, which therefore have to be declared first.
    Core::Instantiator _instantiator { _container, _lifetime };
    std::shared_ptr<Core::ICustomRandom> _random;
    std::vector<BoosterTipSystem::BoosterRef> _boosters;
};

TEST_F(BoosterTipTest, ComesWithTheThirdFailureAndTheLastLife)
{
    auto& tip = Create(7);
    Level.Lose();
    Level.Lose();
    EXPECT_EQ(tip.GetBooster(), nullptr);
    Level.Lose();
    const auto booster = tip.GetBooster();
    ASSERT_TRUE(booster);
    EXPECT_EQ(booster->GetName(), "B");

    // Lives go from 1 to 2, then to 0, then back to 1, and only at 1 is there a tip.
    EXPECT_TRUE(GetLives().TryReceive(1));
    EXPECT_FALSE(tip.GetBooster()) << "there is a life to spare";
    EXPECT_TRUE(GetLives().TrySpend(2));
    EXPECT_FALSE(tip.GetBooster()) << "the level can't be played again now";
    EXPECT_TRUE(GetLives().TryReceive(1));
    EXPECT_TRUE(tip.GetBooster());

    tip.SetPopupWasShown();
    Level.Lose();
    EXPECT_EQ(tip.GetBooster(), nullptr) << "shown once, and lost again";
}

TEST_F(BoosterTipTest, EachLevelCountsItsOwnFailures)
{
    auto& tip = Create(42);
    Level.Lose();
    Level.Lose();
    Level.Info.Id = "level-8";
    // The id changed while the tip was enabled, so it is switched off and on before the next
    // defeat.
    tip.SetEnabled(false);
    tip.SetEnabled(true);
    // The third defeat in all, but the first of level-8, so nothing is offered until two more have
    // followed.
    Level.Lose();
    EXPECT_EQ(tip.GetBooster(), nullptr);
    Level.Lose();
    Level.Lose();
    const auto booster = tip.GetBooster();
    ASSERT_TRUE(booster);
    EXPECT_EQ(booster->GetName(), "C");
}

}

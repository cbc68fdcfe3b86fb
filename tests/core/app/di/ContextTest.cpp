/*
 * Puts test components into scenes, switches a context on and off and compares what the components
 * wrote with an exact string. An Inhabitant appends its notes to the file's one diary, and
 * TakeDiary hands them over and empties it, so an expectation covers what happened since the last
 * take. The fixture builds the context switched off: a test first fills the scene, then calls
 * Start, which wakes the context and gives the instantiator, and later Stop, which ends what the
 * context looks after.
 */
#include "core/app/di/Context.h"

#include "core/app/di/DependencyInstaller.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"
#include "core/app/di/IManualObjectActivityHandler.h"
#include "core/app/di/IObjectLifetimeOrderProvider.h"
#include "core/app/di/ObjectLifetimeHandler.h"
#include "engine/Transform.h"
#include "engine/TypeBuilder.h"
#include "engine/World.h"
#include "support/Fields.h"
#include "support/LogWatch.h"

#include <gtest/gtest.h>

namespace Morvane::Core {

namespace {

    std::string diary;

    std::string TakeDiary() { return std::exchange(diary, {}); }

}

/// A context over everything in its scene, without parents.
class PlainContext final : public Context {
private:
    // The roots are read when the context starts, not when it is added: the tests place theirs
    // after the fixture's constructor and still see them initialised, while a root added after
    // Start gets no Init from it.
    void Prepare() override
    {
        for (const auto& root : GetObject().GetScene()->GetRoots())
            _rootObjects.emplace_back(*root);
    }
    DependencyContainer::Parents GetParentContainers() override { return {}; }
};
REGISTER_TYPE(PlainContext);

/// A context over its own object.
class SmallContext final : public Context {
private:
    void Prepare() override { _rootObjects = { GetObject() }; }
    DependencyContainer::Parents GetParentContainers() override { return {}; }
};
REGISTER_TYPE(SmallContext);

/// Writes down its life: i for Init, d for Dispose, w for waking, each with its order.
class Inhabitant final : public BaseBehaviour,
                         public IInjectable,
                         public IInitable,
                         public IDisposable,
                         public IObjectLifetimeOrderProvider,
                         public IManualObjectActivityHandler {
public:
    // Clones write the order of their source, and a source with IsHandling set gives sleeping
    // clones, so both values have to survive cloning.
    static void Describe(Engine::TypeBuilder<Inhabitant>& type)
    {
        type.Field("_order", &Inhabitant::Order).Field("_isHandling", &Inhabitant::IsHandling);
    }

    int Order = 0;
    bool IsHandling = false;
    std::function<void()> WhenInitialised;
    Engine::Ref<Instantiator> Spawner;

private:
    // Has to run before Init, which writes "without dependencies" instead of i while the spawner
    // is empty and so breaks the expected text.
    void InjectDependencies(DependencyContainer& container) override { Spawner = container.Resolve<Instantiator>(); }
    void Init() override
    {
        Note(Spawner ? "i" : "without dependencies");
        if (WhenInitialised)
            WhenInitialised();
    }
    void OnWake() override { Note("w"); }
    void Dispose() override { Note("d"); }
    LifetimeOrder GetOrder() const override { return LifetimeOrder(int(LifetimeOrder::Normal) + Order); }
    bool IsHandled(const Engine::SceneObject&) const override { return IsHandling; }

    void Note(const std::string& what) const { diary += what + std::to_string(Order) + " "; }
};
REGISTER_TYPE(Inhabitant);

class ContextTest : public testing::Test {
protected:
    // The diary outlives a test, so notes of earlier ones are dropped first. The object is
    // switched off before its components are added, which keeps the context from starting until
    // Start.
    ContextTest()
    {
        TakeDiary();
        _root.SetActive(false);
        _root.Add<ObjectLifetimeHandler>();
        Context = _root.Add<PlainContext>();
    }

    Inhabitant& Add(Engine::SceneObject& object, int order)
    {
        auto& inhabitant = object.Add<Inhabitant>();
        inhabitant.Order = order;
        return inhabitant;
    }
    Engine::SceneObject& AddRoot(const char* name)
    {
        auto object = std::make_unique<Engine::SceneObject>(name);
        // Switched off before it is placed, so what it holds can get its Init from the context
        // without waking; the expected texts of such roots hold no w.
        object->SetActive(false);
        return Engine::SceneObject::Place(std::move(object));
    }
    Instantiator& Start()
    {
        _root.SetActive(true);
        return Context->GetInstantiator();
    }
    void Stop() { _root.SetActive(false); }

    LogWatch Log;
    Engine::World World;
    Engine::Ref<PlainContext> Context;

private:
    Engine::SceneObject& _root = Engine::SceneObject::Create("Context");
};

TEST_F(ContextTest, InitialisesRootByRootAndDisposesInReverseOverAll)
{
    Add(AddRoot("First"), 10);
    auto& second = AddRoot("Second");
    for (const int order : { 20, -1, 0, -50 })
        Add(second, order);

    Start();
    // Init is sorted within a root: First is done with 10 before Second begins at -50. Dispose
    // sorts both roots together, so 10 comes between 20 and 0.
    EXPECT_EQ(TakeDiary(), "i10 i-50 i-1 i0 i20 ");
    Stop();
    EXPECT_EQ(TakeDiary(), "d20 d10 d0 d-1 d-50 ");
}

TEST_F(ContextTest, OneFailingObjectDoesNotStopTheOthers)
{
    auto& root = AddRoot("Root");
    Add(root, 1).WhenInitialised = [] { throw Engine::InvalidOperationError("broken"); };
    Add(root, 2);
    Start();
    // The note is written before the throw, hence i1; the error ends up as the single log entry.
    EXPECT_EQ(TakeDiary(), "i1 i2 ");
    EXPECT_EQ(Log.Take().size(), 1u);
}

TEST_F(ContextTest, WhatIsSpawnedHasItsInitBehindItWhenItWakes)
{
    auto& instantiator = Start();
    Engine::SceneObject source("Source");
    Add(source, 1);

    const auto& clone = instantiator.Instantiate(source);
    EXPECT_EQ(TakeDiary(), "i1 w1 ");
    EXPECT_TRUE(clone.IsActive());

    // A clone stays off if its source is off, or if a handler on it claims the object. Init runs
    // in both cases, so there are two i and no w.
    source.SetActive(false);
    EXPECT_FALSE(instantiator.Instantiate(source).IsActiveSelf());
    source.SetActive(true);
    source.Get<Inhabitant>()->IsHandling = true;
    EXPECT_FALSE(instantiator.Instantiate(source).IsActiveSelf()) << "somebody else switches it on";
    EXPECT_EQ(TakeDiary(), "i1 i1 ") << "both sleep";
}

TEST_F(ContextTest, WhatIsSpawnedWithAContextOfItsOwnHasItsLifeFromThatAlone)
{
    auto& instantiator = Start();
    Engine::SceneObject source("Source");
    source.Add<SmallContext>();
    SetField(source.Add<ObjectLifetimeHandler>(), "_objectsCollectionType",
        ObjectLifetimeHandler::ObjectsCollectionType::Prefab);
    Add(source, 1);
    auto& clone = instantiator.Instantiate(source);
    // The clone is spawned by the outer context but holds a context too. One i here and one d
    // below show that just one of the two looks after it.
    EXPECT_EQ(TakeDiary(), "i1 w1 ");
    instantiator.DisposeGameObject(clone);
    EXPECT_EQ(TakeDiary(), "d1 ");
    instantiator.Instantiate(source);
    TakeDiary();
    Stop();
    World.Frame();
    EXPECT_EQ(TakeDiary(), "d1 ");
}

TEST_F(ContextTest, AnInitThatSpawnsIsDoneWithThatBeforeTheNextOne)
{
    auto& root = AddRoot("Root");
    Engine::SceneObject source("Source");
    source.SetActive(false);
    Add(source, 7);
    auto& first = Add(root, 1);
    first.WhenInitialised = [&] { first.Spawner->Instantiate(source); };
    Add(root, 2);
    Start();
    // The source is switched off, so there is no w7. Its i7 stands between the others because
    // Instantiate runs the clone's Init before it returns.
    EXPECT_EQ(TakeDiary(), "i1 i7 i2 ");
}

TEST_F(ContextTest, PlacesClonesInTheWorldOrBelowTheirParent)
{
    auto& instantiator = Start();
    auto& parent = Engine::SceneObject::Create("Parent");
    parent.GetTransform().SetPosition({ 5, 0, 0 });
    parent.GetTransform().SetLocalScale({ 2, 2, 2 });
    const Engine::SceneObject source("Source");

    const auto& inWorld = instantiator.Instantiate(source, { 1, 0, 0 }, &parent).GetTransform();
    // Without a placement the given position counts in the world, whatever the parent's place and
    // scale. Kept local, the same { 1, 0, 0 } below a parent at 5 with scale 2 lies at 5 + 2 * 1 =
    // 7.
    EXPECT_EQ(inWorld.GetPosition(), (Engine::Vector3 { 1, 0, 0 }));
    EXPECT_EQ(inWorld.GetScale(), Engine::Vector3::One());
    const auto& below =
        instantiator.Instantiate(source, { 1, 0, 0 }, &parent, Engine::Placement::KeepLocal).GetTransform();
    EXPECT_EQ(below.GetLocalPosition(), (Engine::Vector3 { 1, 0, 0 }));
}

TEST_F(ContextTest, WhatIsSpawnedGoesWithTheContextUnlessItIsReleased)
{
    auto& instantiator = Start();
    Engine::SceneObject source("Source");
    Add(source, 1);
    const Engine::Ref staying = instantiator.Instantiate(source);
    const Engine::Ref going = instantiator.Instantiate(source);
    const Engine::Ref disposed = instantiator.Instantiate(source);
    instantiator.RemoveFromContext(*staying);
    TakeDiary();
    instantiator.DisposeGameObject(disposed);
    EXPECT_EQ(TakeDiary(), "d1 ");
    going->DestroyNow();
    World.Frame();

    Stop();
    // The diary was emptied after the third clone's own d1, so these two notes were written since.
    // The released clone outlives the context, as the check after the next frame shows.
    EXPECT_EQ(TakeDiary(), "d1 d1 ") << "also for the one that was destroyed without being disposed";
    World.Frame();
    EXPECT_TRUE(staying);
    EXPECT_FALSE(disposed);
}

TEST_F(ContextTest, CloningALiveObjectLeavesItInPeace)
{
    auto& instantiator = Start();
    auto& live = AddRoot("Live");
    Add(live, 3);
    live.SetActive(true);
    // Drops the w3 of the live object waking. It was added after Start, so the i3 below is that of
    // the clone, which stays off.
    TakeDiary();
    const auto& clone = instantiator.CloneGameObject(live);
    EXPECT_TRUE(live.IsActive());
    EXPECT_FALSE(clone.IsActiveSelf());
    EXPECT_EQ(TakeDiary(), "i3 ");
}

TEST_F(ContextTest, FindsSceneComponentsWhenTheyAreFirstAskedFor)
{
    Start();
    Context->BindSceneComponent<Inhabitant>();
    Context->BindSceneComponentList<Inhabitant>();
    // A search that finds nothing throws and isn't remembered: the same Resolve succeeds once the
    // component is there. Its object is switched off before that, so sleeping objects are searched
    // too.
    EXPECT_THROW(Context->GetContainer().Resolve<Inhabitant>(), Engine::InvalidOperationError);
    auto& inhabitant = Add(Context->GetObject(), 1);
    Context->GetObject().SetActive(false);
    EXPECT_EQ(Context->GetContainer().Resolve<Inhabitant>(), &inhabitant);
    EXPECT_EQ(Context->GetContainer().ResolveList<Inhabitant>().size(), 1u);
}

}

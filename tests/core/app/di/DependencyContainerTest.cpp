/*
 * Binds objects in chains of containers and checks which one Resolve answers with. A container
 * looks at its own bindings first and then goes through its parents in order, each with its
 * ancestors; a binding matches by exact type and id. What can't be found gives an error from
 * Resolve and an empty result from ResolveOptional.
 */
#include "core/app/di/DependencyContainer.h"

#include "engine/Error.h"

#include <gtest/gtest.h>

namespace Morvane::Core {

namespace {

    struct IService {
        virtual ~IService() = default;
    };
    class Service final : public Engine::Object, public IService { };
    class SettingsAsset final : public Engine::Asset { };

    // Exceptions other than InvalidOperationError pass through and fail the test.
    template <class Function>
    std::string GetErrorText(const Function& function)
    {
        try {
            function();
        } catch (const Engine::InvalidOperationError& error) {
            return error.what();
        }
        return "no error";
    }

}

TEST(DependencyContainerTest, AsksItselfThenEachParentWithItsAncestors)
{
    Service own, ofGrandparent, ofSecondParent;
    DependencyContainer grandparent;
    DependencyContainer first(DependencyContainer::Parents { grandparent });
    DependencyContainer second;
    DependencyContainer container(DependencyContainer::Parents { first, second });
    second.Bind(ofSecondParent);
    grandparent.Bind(ofGrandparent);
    // The order is container, first, grandparent, second: the grandparent is reached through the
    // first parent, so it is asked before the second one.
    EXPECT_EQ(container.Resolve<Service>(), &ofGrandparent);

    container.Bind(own);
    container.Bind(ofSecondParent);
    EXPECT_EQ(container.Resolve<Service>(), &own) << "the first binding wins";
}

TEST(DependencyContainerTest, TellsBindingsApartByExactTypeAndId)
{
    Service plain, hard;
    DependencyContainer container;
    container.Bind(plain);
    container.Bind(hard, "Hard");
    EXPECT_EQ(container.Resolve<Service>("Hard"), &hard);
    EXPECT_FALSE(container.ResolveOptional<Service>("hard"));
    EXPECT_FALSE(container.ResolveOptional<Service>(""));
    EXPECT_FALSE(container.ResolveOptional<IService>()) << "bound as the class only";
    container.Bind<IService>(plain);
    EXPECT_EQ(container.Resolve<IService>(), static_cast<IService*>(&plain));

    EXPECT_EQ(GetErrorText([&] { container.Resolve<SettingsAsset>(); }),
        "[IoC] Failed to resolve object of type SettingsAsset");
    EXPECT_EQ(GetErrorText([&] { container.Resolve<SettingsAsset>(""); }),
        "[IoC] Failed to resolve object of type SettingsAsset with id ''");
}

TEST(DependencyContainerTest, AnEmptyBindingIsAnAnswer)
{
    Service ofParent;
    DependencyContainer parent;
    parent.Bind(ofParent);
    DependencyContainer container(DependencyContainer::Parents { parent });
    container.Bind(Engine::Ref<Service>());
    // The bound empty reference ends the search: Resolve neither throws nor asks the parent.
    EXPECT_FALSE(container.Resolve<Service>());
}

TEST(DependencyContainerTest, KeepsWhatItSharesAndLooksAgainForWhatHasDied)
{
    DependencyContainer container;
    // The container gets the one owner of the asset, so it has to keep it alive after this line.
    container.Bind(std::make_shared<SettingsAsset>());
    EXPECT_TRUE(container.Resolve<SettingsAsset>()->IsAlive());

    auto current = std::make_unique<Service>();
    int searches = 0;
    container.BindLazily<Service>([&] { return ++searches, Engine::Ref(current.get()); });
    EXPECT_EQ(searches, 0);
    container.Resolve<Service>();
    EXPECT_EQ(container.Resolve<Service>(), current.get());
    EXPECT_EQ(searches, 1);
    // The new service is made before the old one dies, so their addresses differ and the equality
    // proves a second search.
    current = std::make_unique<Service>();
    EXPECT_EQ(container.Resolve<Service>(), current.get());
}

}

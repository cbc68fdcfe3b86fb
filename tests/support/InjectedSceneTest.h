#pragma once

#include "core/app/di/Instantiator.h"
#include "core/app/di/ObjectLifetime.h"
#include "engine/content/ContentParser.h"
#include "engine/content/TreeReader.h"
#include "support/SceneTest.h"

namespace Morvane {

/// A scene test whose objects get their services and their `Init` before they wake, as in the game.
class InjectedSceneTest : public SceneTest {
protected:
    InjectedSceneTest()
    {
        Lifetime.Initialize();
        Container.Bind(Instantiator);
    }
    ~InjectedSceneTest() override { Lifetime.Dispose(); }

    /// Objects can resolve components of these classes from what has been loaded, or is being loaded with them.
    template <class... T>
    void Provide()
    {
        (Container.BindLazily<T>([this] { return Find<T>(); }), ...);
    }

    Engine::SceneObject& Load(const std::string& object)
    {
        const auto description = Engine::ContentParser::Parse(object);
        auto read = Engine::TreeReader("test").Read(description);
        const bool isActive = read->IsActiveSelf();
        read->SetActive(false);
        auto& placed = Engine::SceneObject::Place(std::move(read));
        Instantiator.Prepare(placed);
        placed.SetActive(isActive);
        return placed;
    }

    Core::DependencyContainer Container;
    Core::ObjectLifetime Lifetime;
    Core::Instantiator Instantiator { Container, Lifetime };

private:
    template <class T>
    Engine::Ref<T> Find() const
    {
        for (const auto& root : World->GetActiveScene().GetRoots())
            if (auto found = root->GetInChildren<T>())
                return found;
        return {};
    }
};

}

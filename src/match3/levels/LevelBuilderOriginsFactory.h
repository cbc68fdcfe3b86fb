#pragma once

#include "core/app/di/Instantiator.h"
#include "core/state/ISynchronizer.h"
#include "core/util/KeyValueList.h"
#include "engine/Asset.h"

namespace Morvane::Engine {
template <class T>
class TypeBuilder;
}

namespace Morvane::Match3 {

/// The templates that a level's layout is made of; the layout names them by number. Those of a sketched board get
/// theirs when it turns into a layout.
class LevelBuilderOriginsFactory final : public Engine::Asset {
public:
    static void Describe(Engine::TypeBuilder<LevelBuilderOriginsFactory>& type);

    /// A new number for a template that has none yet.
    int GetId(const Engine::Ref<Engine::SceneObject>& origin);
    /// None for an unknown number, which is an error in the log.
    Engine::Ref<Engine::SceneObject> FindOrigin(int id) const;
    /// The same for the value in a layout; none for a null.
    Engine::Ref<Engine::SceneObject> ReadOrigin(const Core::Node& node) const;

private:
    Core::KeyValueList<int, Engine::Ref<Engine::SceneObject>> _origins;
};

/// Makes the objects of a layout below one parent. The running game never writes layouts that name their origins.
template <class T>
class LevelObjectFactory final : public Core::ISynchronizationFactory<Engine::Ref<T>> {
public:
    LevelObjectFactory(
        const LevelBuilderOriginsFactory& origins, Core::Instantiator& instantiator, Engine::SceneObject& parent)
        : _origins(origins)
        , _instantiator(instantiator)
        , _parent(parent)
    {
    }

    std::unique_ptr<Core::Node> Serialize(const Engine::Ref<T>&) override { return std::make_unique<Core::NullNode>(); }
    void Deserialize(const Core::Node& node, Engine::Ref<T>& object) override
    {
        object = nullptr;
        if (const auto origin = _origins.ReadOrigin(node))
            object = _instantiator.Instantiate(*origin, {}, &_parent, Engine::Placement::KeepLocal).template Get<T>();
    }

private:
    const LevelBuilderOriginsFactory& _origins;
    Core::Instantiator& _instantiator;
    Engine::SceneObject& _parent;
};

}

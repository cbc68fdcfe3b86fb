#pragma once

#include "core/state/ISynchronizer.h"
#include "engine/Curve.h"
#include "engine/DateTime.h"
#include "engine/RectInt.h"
#include "engine/Vector.h"

#include <string>

namespace Morvane::Core {

/// A date as text, month first, to the whole second.
class DateTimeSynchronizer : public ISynchronizer<Engine::DateTime> {
public:
    std::unique_ptr<Node> Serialize(const Engine::DateTime& value) override;
    void Deserialize(const Node& node, Engine::DateTime& value) override;
};

/// Also watches that only dates of one kind are saved, and gives them that kind back.
class DateTimeSynchronizerWithKind final : public DateTimeSynchronizer {
public:
    DateTimeSynchronizerWithKind(Engine::DateTimeKind kind, std::string id)
        : _kind(kind)
        , _id(std::move(id))
    {
    }

    std::unique_ptr<Node> Serialize(const Engine::DateTime& value) override;
    void Deserialize(const Node& node, Engine::DateTime& value) override;

private:
    const Engine::DateTimeKind _kind;
    const std::string _id;
};

/// A whole number; as a key, its digits.
class IntSynchronizer final : public ISynchronizer<int>, public IKeySynchronizer<int> {
public:
    std::unique_ptr<Node> Serialize(const int& value) override;
    void Deserialize(const Node& node, int& value) override;
    std::string ToKey(const int& value) override { return std::to_string(value); }
    void FromKey(std::string_view key, int& value) override;
};

/// {"x", "y", "width", "height"}
class RectIntSynchronizer : public ISynchronizer<Engine::RectInt> {
public:
    std::unique_ptr<Node> Serialize(const Engine::RectInt& value) override;
    void Deserialize(const Node& node, Engine::RectInt& value) override;
};

/// {"x", "y"} of whole numbers
class Vector2IntSynchronizer : public ISynchronizer<Engine::Vector2Int> {
public:
    std::unique_ptr<Node> Serialize(const Engine::Vector2Int& value) override;
    void Deserialize(const Node& node, Engine::Vector2Int& value) override;
};

/// {"x", "y"} of floats
class Vector2Synchronizer : public ISynchronizer<Engine::Vector2> {
public:
    std::unique_ptr<Node> Serialize(const Engine::Vector2& value) override;
    void Deserialize(const Node& node, Engine::Vector2& value) override;
};

/// {"keyframes": a list of keys with everything they have}
class AnimationCurveSynchronizer : public ISynchronizer<Engine::Curve> {
public:
    std::unique_ptr<Node> Serialize(const Engine::Curve& value) override;
    void Deserialize(const Node& node, Engine::Curve& value) override;
};

}

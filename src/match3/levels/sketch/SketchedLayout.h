#pragma once

#include "core/state/nodes/ListNode.h"
#include "match3/levels/sketch/BoardPieces.h"

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Morvane::Match3 {

class LevelBuilderOriginsFactory;

/// A level's layout while a sketch turns into it, in the form that the level builder reads.
class SketchedLayout {
public:
    explicit SketchedLayout(LevelBuilderOriginsFactory& origins);

    const BoardPieces& GetPieces() const { return _pieces; }
    /// What one stage of the level builder reads.
    Core::DictionaryNode& GetSection(std::string_view stage) { return _sections->SetDictionary(stage); }

    /// The number by which a layout names the template.
    int GetId(const BoardPieces::Template& origin) const;
    /// An object made from the template. Gives the section of its fields.
    Core::DictionaryNode& SetObject(Core::DictionaryNode& place, const BoardPieces::Template& origin) const;
    /// One more object on the board. Gives the sections of its parts: "ChipComponent_0", with their order.
    Core::DictionaryNode& AddObject(const BoardPieces::Template& origin);
    Core::DictionaryNode& AddObject(const std::string& part) { return AddObject(_pieces.GetPart(part)); }

    /// Templates of chips, each with its share among them.
    void SetWeights(Core::DictionaryNode& section, std::string_view field,
        const Core::KeyValueList<BoardPieces::Template, int>& weights) const;
    static void SetPlace(Core::DictionaryNode& section, std::string_view field, Engine::Vector2Int cell);
    static void SetPlaces(
        Core::DictionaryNode& section, std::string_view field, const std::vector<Engine::Vector2Int>& cells);

    std::unique_ptr<Core::DictionaryNode> Take(Engine::Vector2Int size);

private:
    const BoardPieces& _pieces;
    LevelBuilderOriginsFactory& _origins;
    std::unique_ptr<Core::DictionaryNode> _sections = std::make_unique<Core::DictionaryNode>();
    std::unique_ptr<Core::ListNode> _objects = std::make_unique<Core::ListNode>();
};

}

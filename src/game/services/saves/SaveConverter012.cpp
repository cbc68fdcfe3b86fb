#include "game/services/saves/SaveConverter012.h"

#include "core/state/nodes/ListNode.h"

namespace Morvane::Game {

static const Engine::OrderedMap<std::string, std::string> DecorationsOfQuests {
    { "e6d535b3d79dfcd4e9decc67916639dc", "06d39253173c14343b427c6e90b4b970" },
    { "f71a087345180d84bb15b2fb504a3e9c", "c90bc7458329fea47b0e2164aad41555" },
};

static Engine::OrderedSet<std::string> FindDecorationsOfDoneQuests(const Core::DictionaryNode& global)
{
    constexpr int Completed = 3;
    Engine::OrderedSet<std::string> decorations;
    for (const auto& element : global.GetDictionary("QuestManager").GetList("Quests")) {
        const auto* quest = dynamic_cast<const Core::DictionaryNode*>(element.get());
        const auto* decoration = quest ? DecorationsOfQuests.Find(quest->GetValue<std::string>("Factory")) : nullptr;
        if (decoration && quest->GetDictionary("Object").GetValue<int>("State", 0) >= Completed)
            decorations.Add(*decoration);
    }
    return decorations;
}

void SaveConverter012::ConvertSaves(const Core::SaveTrees& trees, Core::ModifiedGroups& modified)
{
    const auto* global = trees.Find(Core::SaveGroupKind::Global);
    const auto* location = trees.Find(Core::SaveGroupKind::Location);
    if (!global)
        return;
    const auto decorations = FindDecorationsOfDoneQuests(**global);
    if (!location)
        return;
    bool hasChanged = false;
    for (const auto& [id, node] : (*location)->GetDictionary("DecorationsManager").GetDictionary("DecorationStates")) {
        const auto* state = dynamic_cast<const Core::DictionaryNode*>(node.get());
        if (!state || !decorations.Contains(id) || state->GetDictionary("Object").GetValue<int>("SkinIndex") != 0)
            continue;
        state->GetDictionary("Object").SetValue("SkinIndex", 1);
        hasChanged = true;
    }
    if (hasChanged) {
        modified.Add(Core::SaveGroupKind::Global);
        modified.Add(Core::SaveGroupKind::Location);
    }
}

}

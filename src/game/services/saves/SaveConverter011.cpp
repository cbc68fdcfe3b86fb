#include "game/services/saves/SaveConverter011.h"

#include "core/state/nodes/ListNode.h"

namespace Morvane::Game {

static const Engine::OrderedMap<std::string, std::string> PetsOfChapters {
    { "718d8d79482f40048985327207ddc1d6", "aa7b820be6373489c9513513cd713186" },
    { "1a7f91de2da6245879bf0009dc386f24", "110590517751544da9134ee908c71790" },
    { "11bb45ef863a84574810bbaef519b142", "97c37a159df89490fa0f06342060cf5f" },
    { "9a4e62ee4334b4965b9fe659aa94ee8a", "8178e6735c6f444c4909ce552686b673" },
};

void SaveConverter011::ConvertSaves(const Core::SaveTrees& trees, Core::ModifiedGroups& modified)
{
    const auto* global = trees.Find(Core::SaveGroupKind::Global);
    if (!global || (*global)->IsNull("ProgressionManager"))
        return;
    Core::DictionaryNode& progression = (*global)->GetDictionary("ProgressionManager");
    std::string pet, chapter;
    for (const auto& element : progression.GetList("ProgressionChapterStates")) {
        const auto* state = dynamic_cast<const Core::DictionaryNode*>(element.get());
        if (!state)
            continue;
        // Only open chapters are saved with the flag.
        if (state->GetDictionary("Object").GetValue<bool>("IsLocked", true))
            break;
        chapter = state->GetValue<std::string>("Factory");
        if (const auto* found = PetsOfChapters.Find(chapter))
            pet = *found;
    }
    progression.SetValue("ActualPetId", pet);
    progression.SetValue("ActualChapterId", chapter);
    modified.Add(Core::SaveGroupKind::Global);
}

}

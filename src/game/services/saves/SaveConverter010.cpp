#include "game/services/saves/SaveConverter010.h"

namespace Morvane::Game {

void SaveConverter010::ConvertSaves(const Core::SaveTrees& trees, Core::ModifiedGroups& modified)
{
    for (const auto& [group, root] : trees) {
        while (root->GetCount() > 0)
            root->RemoveNode(std::string(root->begin()->first));
        modified.Add(group);
    }
}

}

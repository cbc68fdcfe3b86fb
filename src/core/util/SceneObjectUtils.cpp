/*
 * Climbs, searches and rearranges the scene tree. Paths are gathered upwards through the parents;
 * searches go down, where FindInChildren leaves the first name to FindChildRecursively and
 * ProcessHierarchy walks with a queue. The functions that change the parent set position or scale
 * around the engine's SetParent.
 */
#include "core/util/SceneObjectUtils.h"

#include "engine/Error.h"
#include "engine/Float.h"
#include "engine/ui/RectTransform.h"

#include <deque>

namespace Morvane::Core::SceneObjectUtils {

std::string GetFullPath(const SceneObject& object, const SceneObject* root, size_t skippedParents)
{
    std::vector<const SceneObject*> way;
    const SceneObject* current = &object;
    for (; current && current != root; current = current->GetParent())
        way.push_back(current);
    if (root && !current)
        throw Engine::ArgumentError("There is no path between " + object.GetName() + " and " + root->GetName(), "root");
    std::string path;
    // The way begins at the object, so the skipped names are at its end. For A/B/C with 1 skipped
    // it holds C, B, A, and reading starts at B: "B/C". The min keeps the unsigned difference from
    // wrapping; skipping too many gives an empty path.
    for (size_t i = way.size() - std::min(skippedParents, way.size()); i > 0; --i)
        path += (path.empty() ? "" : "/") + way[i - 1]->GetName();
    return path;
}

SceneObject* FindChildRecursively(const SceneObject& object, std::string_view name)
{
    if (auto* child = object.FindChild(name))
        return child;
    // Goes branch after branch: a deep find in an earlier branch comes before a shallower one in a
    // later branch.
    for (const auto& child : object.GetChildren())
        if (auto* found = FindChildRecursively(*child, name))
            return found;
    return nullptr;
}

SceneObject* FindInChildren(const SceneObject& object, std::string_view path)
{
    const size_t end = path.find('/');
    auto* first = FindChildRecursively(object, path.substr(0, end));
    return first && end != std::string_view::npos ? first->FindChild(path.substr(end + 1)) : first;
}

void ProcessHierarchy(SceneObject& object, const std::function<bool(SceneObject&)>& visit)
{
    std::deque<Ref<SceneObject>> waiting { object };
    for (; !waiting.empty(); waiting.pop_front()) {
        const Ref<SceneObject> next = waiting.front();
        // A visit may destroy objects that still wait, or the visited one, hence both checks. The
        // children are read after the visit, so those it adds are visited too.
        if (next && visit(*next) && next)
            for (const auto& child : next->GetChildren())
                waiting.emplace_back(child.get());
    }
}

void SetParentInheritPosition(SceneObject& object, SceneObject* parent)
{
    object.GetTransform().SetLocalPosition({});
    object.SetParent(parent, Engine::Placement::KeepLocal);
}

void SetParentPreserveLocalScale(SceneObject& object, SceneObject* parent, Engine::Placement placement)
{
    const auto scale = object.GetTransform().GetLocalScale();
    object.SetParent(parent, placement);
    object.GetTransform().SetLocalScale(scale);
}

void SetParentPreserveWorldScale(SceneObject& object, SceneObject* parent, Engine::Placement placement)
{
    const auto before = object.GetTransform().GetScale();
    object.SetParent(parent, placement);
    const auto after = object.GetTransform().GetScale();
    // Read after the move, as the placement may have changed the local scale. An object of scale 1
    // that keeps it under a parent of scale 4 appears as 4 and gets 1 * 1 / 4 = 0.25.
    const auto own = object.GetTransform().GetLocalScale();
    const auto correct = [](float scale, float wanted, float present) {
        return Engine::IsApproximately(present, 0) ? 0 : scale * wanted / present;
    };
    object.GetTransform().SetLocalScale(
        { correct(own.X, before.X, after.X), correct(own.Y, before.Y, after.Y), correct(own.Z, before.Z, after.Z) });
}

void StretchToParent(Engine::RectTransform& rectangle)
{
    rectangle.SetPivot({ 0.5f, 0.5f });
    rectangle.SetAnchorMin({ 0, 0 });
    rectangle.SetAnchorMax({ 1, 1 });
    rectangle.SetOffsetMin({});
    rectangle.SetOffsetMax({});
}

}

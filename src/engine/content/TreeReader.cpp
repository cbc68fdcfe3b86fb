/*
 * Builds object trees from content in two passes. Make creates objects, children and components,
 * and notes each component with its description in _unread; Fill then reads the noted fields.
 * References in those fields come back through FindObject and FindAsset, which look among _roots,
 * relative to _here, or in the asset store. Errors are caught at the smallest piece that can be
 * left out, such as a member, a component or a child, and the reading goes on behind it.
 */
#include "engine/content/TreeReader.h"

#include "engine/Log.h"
#include "engine/Transform.h"
#include "engine/content/AssetStore.h"
#include "engine/content/FieldValue.h"
#include "engine/content/Template.h"

#include <algorithm>

namespace Morvane::Engine {

namespace {

    std::shared_ptr<Asset> LoadNamed(const std::string& name, const ContentValue& reference)
    {
        auto& store = AssetStore::Current();
        auto found = store.Load(name);
        // A failed load looks the same for a missing asset and an unusable one. Only the path
        // tells them apart: when there is one, the asset exists but couldn't be loaded.
        if (!found && store.FindPath(name))
            throw ContentError(reference, "\"" + name + "\" is broken, or needs itself");
        if (!found)
            throw ContentError(reference, "there is no asset " + store.Suggest(name));
        return found;
    }

    FoundObject FindPart(const ContentValue& reference, SceneObject& object, const std::string& className)
    {
        // Without a class the reference means the object itself, so the part stays null.
        if (className.empty())
            return { &object, nullptr };
        std::vector<std::string> known;
        for (const auto& component : object.GetComponents()) {
            if (component->GetType().Name == className)
                return { &object, component.get() };
            known.push_back(component->GetType().Name);
        }
        throw ContentError(
            reference, "\"" + object.GetName() + "\" has no component " + ContentReader::Suggest(className, known));
    }

    void AddPathsBelow(const SceneObject& object, const std::string& path, std::vector<std::string>& paths)
    {
        // Paths are written as a reference would have to be, since they serve as suggestions in
        // the error message.
        paths.push_back(path);
        for (const auto& child : object.GetChildren())
            AddPathsBelow(*child, path + "/" + child->GetName(), paths);
    }

}

std::unique_ptr<SceneObject> TreeReader::Read(const ContentValue& object)
{
    auto made = Make(object);
    // Only now, when the whole tree stands, can a field refer to an object that comes later in the
    // content.
    Fill();
    return made;
}

std::vector<std::unique_ptr<SceneObject>> TreeReader::ReadAll(const std::vector<ContentValue>& objects)
{
    std::vector<std::unique_ptr<SceneObject>> made;
    // One object that can't be made doesn't cost the others. The fields wait until all roots are
    // known, so that objects can refer to each other across roots.
    for (const auto& object : objects) {
        try {
            made.push_back(Make(object));
        } catch (const ContentError& error) {
            Report(error);
        }
    }
    Fill();
    return made;
}

std::unique_ptr<SceneObject> TreeReader::Make(const ContentValue& object)
{
    auto made = MakeObject(object);
    // _roots only points at the object, which belongs to the caller. It must still be alive when
    // Fill looks up references.
    _roots.push_back(made.get());
    return made;
}

void TreeReader::Fill()
{
    // Takes the list out first, so that a second Fill doesn't read the same fields again.
    for (const auto& [component, fields] : std::exchange(_unread, {})) {
        // References that begin with "@/", or are just "@", start from this object.
        _here = &component->GetObject();
        ReadFields(static_cast<Object*>(component), component->GetType(), *fields, *this);
    }
}

std::unique_ptr<SceneObject> TreeReader::MakeObject(const ContentValue& description)
{
    std::unique_ptr<SceneObject> object;
    if (const auto* name = description.Find("template")) {
        const auto source = std::dynamic_pointer_cast<Template>(FindAsset(*name));
        if (!source)
            throw ContentError(*name, "\"" + name->AsText() + "\" is no template");
        // A template can be found while it is still being read, for instance when something inside
        // it asks for a copy of it.
        if (!source->IsComplete())
            throw ContentError(*name, "\"" + name->AsText() + "\" can't be copied here: it needs the copy itself");
        // A copy, so that the changes below don't reach the template or its other copies.
        object = source->GetRoot().Clone();
    } else {
        object = std::make_unique<SceneObject>();
    }
    Change(*object, description);
    return object;
}

void TreeReader::Change(SceneObject& object, const ContentValue& description)
{
    static const std::vector<std::string> Known { "name", "tag", "active", "template", "components", "children",
        "position", "rotation", "scale" };
    // Each member has its own try, so a wrong "tag" still leaves the name and the children. The
    // placement is read at once as fields of the Transform, unlike the fields of other components.
    // "template" is let through without effect, because MakeObject has dealt with it.
    for (const auto& [name, value] : description.AsObject()) {
        try {
            if (name == "name")
                object.SetName(value.AsText());
            else if (name == "tag")
                object.SetTag(value.AsText());
            else if (name == "active")
                object.SetActive(value.AsBool());
            else if (name == "components")
                ReadComponents(object, value.AsList());
            else if (name == "children")
                for (const auto& child : value.AsList())
                    ReadChild(object, child);
            else if (const Field* placement = TypeOf<Transform>().FindField(name))
                placement->Read(static_cast<Object*>(&object.GetTransform()), value, *this);
            else if (name != "template")
                throw ContentError(value, "an object has no member " + Suggest(name, Known));
        } catch (const ContentError& error) {
            Report(error);
        }
    }
}

/// Components that the object has already are changed; the second of a class is the second one here too.
void TreeReader::ReadComponents(SceneObject& object, const std::vector<ContentValue>& descriptions)
{
    // Collected before anything is added, so that a new component is never taken for one that was
    // there. With one component of a class present and two descriptions of it, the first changes
    // it and the second adds another.
    std::vector<Component*> existing;
    for (const auto& component : object.GetComponents())
        existing.push_back(component.get());
    for (const auto& description : descriptions) {
        try {
            const Type& type = FindType(description.Get("type"));
            const auto found =
                std::ranges::find_if(existing, [&](const auto* each) { return each && &each->GetType() == &type; });
            Component& component = found == existing.end() ? object.Add(type) : **found;
            // Marks the component as taken, so that the next description of this class goes on to
            // the next one.
            if (found != existing.end())
                *found = nullptr;
            // Noted before "enabled" is read: if that value is wrong, the fields are filled all
            // the same.
            _unread.push_back({ &component, &description });
            if (const auto* isEnabled = description.Find("enabled"))
                component.SetEnabled(isEnabled->AsBool());
        } catch (const ContentError& error) {
            Report(error);
        } catch (const InvalidOperationError& error) {
            // Refusals from outside the content code carry no line, so the description lends its
            // own.
            Report(ContentError(description, error.what()));
        }
    }
}

void TreeReader::ReadChild(SceneObject& object, const ContentValue& description)
{
    try {
        const auto* name = description.Find("name");
        SceneObject* existing = name ? object.FindChild(name->AsText()) : nullptr;
        // A copy beside a child of the same name would leave it open which of the two is meant.
        if (existing && description.Find("template"))
            throw ContentError(*name,
                "\"" + object.GetName() + "\" has a child \"" + name->AsText() +
                    "\" already; to change that one, leave the template out");
        if (existing)
            Change(*existing, description);
        else
            object.Adopt(MakeObject(description));
    } catch (const ContentError& error) {
        Report(error);
    }
}

FoundObject TreeReader::FindObject(const ContentValue& reference)
{
    const std::string& text = reference.AsText();
    // "@Door:DoorPresenter" gives the path "@Door" and the class "DoorPresenter". Without a colon
    // the whole text is the path.
    const size_t colon = text.rfind(':');
    const std::string path = text.substr(0, colon);
    const std::string className = colon == text.npos ? "" : text.substr(colon + 1);

    if (path.starts_with('@')) {
        if (auto* object = FindInFile(path.substr(1)))
            return FindPart(reference, *object, className);
        throw ContentError(reference, "this file has no object " + Suggest(path, GetPathsInFile()));
    }
    const auto source = std::dynamic_pointer_cast<Template>(LoadNamed(path, reference));
    if (!source)
        throw ContentError(reference, "\"" + path + "\" is no template");
    // The result points into the template's tree, while the pointer here ends with this method, so
    // the store is told to hold it.
    AssetStore::Current().Hold(source);
    return FindPart(reference, source->GetRoot(), className);
}

SceneObject* TreeReader::FindInFile(std::string_view path) const
{
    const size_t slash = path.find('/');
    // "Door/Handle" starts at the root "Door" and looks for "Handle" below it; without a slash the
    // start is the answer.
    const auto follow = [&](SceneObject* start) {
        return slash == path.npos ? start : start->FindChild(path.substr(slash + 1));
    };
    // An empty first part means the object whose fields are being read. There is none before Fill,
    // and then nothing is found.
    if (path.substr(0, slash).empty())
        return _here ? follow(_here) : nullptr;
    // Roots may share a name, so the search goes on when the first of them lacks the rest of the
    // path.
    for (SceneObject* root : _roots)
        if (root->GetName() == path.substr(0, slash))
            if (auto* object = follow(root))
                return object;
    return nullptr;
}

std::vector<std::string> TreeReader::GetPathsInFile() const
{
    std::vector<std::string> paths;
    for (const SceneObject* root : _roots)
        AddPathsBelow(*root, "@" + root->GetName(), paths);
    // The same objects again as seen from here: a child "Handle" is listed as "@/Handle".
    if (_here)
        AddPathsBelow(*_here, "@", paths);
    return paths;
}

std::shared_ptr<Asset> TreeReader::FindAsset(const ContentValue& reference)
{
    return LoadNamed(reference.AsText(), reference);
}

void TreeReader::Report(const ContentError& error)
{
    Log::Error(_file + ":" + std::to_string(error.Line) + ": " + error.what());
}

}

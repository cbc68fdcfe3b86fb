#include "engine/content/TreeReader.h"

#include "engine/Log.h"
#include "engine/Transform.h"
#include "engine/content/AssetStore.h"
#include "engine/content/FieldValue.h"
#include "engine/content/Template.h"

#include <algorithm>
#include <array>

namespace Morvane::Engine {

namespace {

    constexpr std::array Placements { "position", "rotation", "scale" };

    FoundObject FindPart(const ContentValue& reference, SceneObject& object, const std::string& className)
    {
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

}

std::unique_ptr<SceneObject> TreeReader::Read(const ContentValue& object)
{
    auto made = Make(object);
    _roots = { made.get() };
    ReadUnread();
    return made;
}

std::vector<std::unique_ptr<SceneObject>> TreeReader::ReadAll(const std::vector<ContentValue>& objects)
{
    std::vector<std::unique_ptr<SceneObject>> made;
    for (const auto& object : objects) {
        try {
            made.push_back(Make(object));
            _roots.push_back(made.back().get());
        } catch (const ContentError& error) {
            Report(error);
        }
    }
    ReadUnread();
    return made;
}

std::unique_ptr<SceneObject> TreeReader::Make(const ContentValue& description)
{
    std::unique_ptr<SceneObject> object;
    if (const auto* source = description.Find("template")) {
        const auto found = std::dynamic_pointer_cast<Template>(FindAsset(*source));
        if (!found)
            throw ContentError(*source, "\"" + source->AsText() + "\" is no template");
        object = found->GetRoot().Clone();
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
    const size_t inherited = object.GetComponents().size();
    for (const auto& [name, value] : description.AsObject()) {
        try {
            if (name == "name")
                object.SetName(value.AsText());
            else if (name == "tag")
                object.SetTag(value.AsText());
            else if (name == "active")
                object.SetActive(value.AsBool());
            else if (name == "components")
                for (const auto& component : value.AsList())
                    AddComponent(object, inherited, component);
            else if (name == "children")
                for (const auto& child : value.AsList())
                    AddChild(object, child);
            else if (std::ranges::find(Placements, name) != Placements.end())
                TypeOf<Transform>().FindField(name)->Read(static_cast<Object*>(&object.GetTransform()), value, *this);
            else if (name != "template")
                throw ContentError(value, "an object has no member " + Suggest(name, Known));
        } catch (const ContentError& error) {
            Report(error);
        }
    }
}

void TreeReader::AddComponent(SceneObject& object, size_t inherited, const ContentValue& description)
{
    try {
        const auto* name = description.Find("type");
        if (!name)
            throw ContentError(description, "\"type\" is missing");
        const Type* type = Type::Find(name->AsText());
        if (!type)
            throw ContentError(*name, "unknown class " + Suggest(name->AsText(), Type::GetRegisteredNames()));

        const auto components = object.GetComponents().first(inherited);
        const auto existing =
            std::ranges::find(components, type, [](const auto& component) { return &component->GetType(); });
        Component& component = existing != components.end() ? **existing : object.Add(*type);
        if (const auto* isEnabled = description.Find("enabled"))
            component.SetEnabled(isEnabled->AsBool());
        _unread.push_back({ &component, &description });
    } catch (const ContentError& error) {
        Report(error);
    } catch (const InvalidOperationError& error) {
        Report(ContentError(description, error.what()));
    }
}

void TreeReader::AddChild(SceneObject& object, const ContentValue& description)
{
    try {
        const auto* name = description.Find("name");
        SceneObject* existing = name ? object.FindChild(name->AsText()) : nullptr;
        if (existing && !description.Find("template"))
            Change(*existing, description);
        else
            object.Adopt(Make(description));
    } catch (const ContentError& error) {
        Report(error);
    }
}

void TreeReader::ReadUnread()
{
    for (const auto& [component, fields] : std::exchange(_unread, {}))
        ReadFields(static_cast<Object*>(component), component->GetType(), *fields, *this);
}

FoundObject TreeReader::FindObject(const ContentValue& reference)
{
    const std::string& text = reference.AsText();
    const size_t colon = text.rfind(':');
    const std::string path = text.substr(0, colon);
    const std::string className = colon == text.npos ? "" : text.substr(colon + 1);

    if (!path.starts_with('@')) {
        const auto source = std::dynamic_pointer_cast<Template>(AssetStore::Current().Load(path));
        if (!source)
            throw ContentError(reference, "\"" + path + "\" is no template; objects of the same file begin with @");
        return FindPart(reference, source->GetRoot(), className);
    }

    const size_t slash = path.find('/');
    const std::string rootName = path.substr(1, slash == path.npos ? path.npos : slash - 1);
    for (SceneObject* root : _roots)
        if (root->GetName() == rootName)
            if (auto* object = slash == path.npos ? root : root->FindChild(path.substr(slash + 1)))
                return FindPart(reference, *object, className);
    throw ContentError(reference, "there is no object \"" + path + "\" in this file");
}

std::shared_ptr<Asset> TreeReader::FindAsset(const ContentValue& reference)
{
    auto found = AssetStore::Current().Load(reference.AsText());
    if (!found)
        throw ContentError(reference, "there is no asset " + AssetStore::Current().Suggest(reference.AsText()));
    return found;
}

void TreeReader::Report(const ContentError& error)
{
    Log::Error(_file + ":" + std::to_string(error.Line) + ": " + error.what());
}

}

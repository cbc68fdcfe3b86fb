/*
 * Connects events in content with operations of components. ReadAll resolves each target and call
 * name through the reader and checks the argument against the operation, so that Call only has to
 * run what was found. Redirect moves target and argument over to the clones when an object tree is
 * copied.
 */
#include "engine/content/WiredEvent.h"

#include "engine/Log.h"

namespace Morvane::Engine {

static WiredCall FindCall(const FoundObject& found, const ContentValue& name)
{
    std::vector<std::string> known;
    for (const auto& component : found.Object->GetComponents()) {
        // A reference that names a class allows only that component; otherwise the first one with
        // such an operation is taken.
        if (found.Part && component.get() != found.Part)
            continue;
        if (const auto* operation = component->GetType().FindOperation(name.AsText()))
            return { component.get(), operation, {} };
        for (const auto& operation : component->GetType().Operations)
            known.push_back(operation.Name);
    }
    throw ContentError(name, "nothing there can be called " + ContentReader::Suggest(name.AsText(), known));
}

std::vector<WiredCall> WiredCall::ReadAll(const ContentValue& value, ContentReader& reader, const std::type_info* given)
{
    std::vector<WiredCall> calls;
    for (const auto& item : value.AsList()) {
        try {
            auto call = FindCall(reader.FindObject(item.Get("target")), item.Get("call"));
            const std::type_info* needed = call.Called->ArgumentType;
            if (const auto* argument = item.Find("argument")) {
                if (!needed)
                    throw ContentError(*argument, call.Called->Name + " takes no argument");
                call.Argument = call.Called->ReadArgument(*argument, reader);
            } else if (needed && (!given || *needed != *given)) {
                // The event's value can step in only if its type is exactly the needed one; an int
                // doesn't serve a float.
                throw ContentError(item, call.Called->Name + " needs an argument");
            }
            calls.push_back(std::move(call));
        } catch (const ContentError& error) {
            reader.Report(error);
        }
    }
    return calls;
}

void WiredCall::Call(const std::any& given) const
{
    // The target may have gone since the content was read; the call is then dropped silently.
    Component* target = Target.Get();
    if (!target)
        return;
    try {
        // An argument from the content goes before what the event hands on.
        Called->Call(*target, Argument.has_value() ? Argument : given);
    } catch (...) {
        Log::CurrentException(target);
    }
}

void WiredCall::Redirect(const CloneMap& clones)
{
    FieldValue<Ref<Component>>::Redirect(Target, clones);
    if (Called->RedirectArgument)
        Called->RedirectArgument(Argument, clones);
}

}

#include "engine/content/WiredEvent.h"

#include "engine/Log.h"

namespace Morvane::Engine {

void WiredCall::Call(const std::any& given) const
{
    Component* target = Target.Get();
    if (!target || !Called)
        return;
    try {
        Called->Call(*target, Argument.has_value() ? Argument : given);
    } catch (...) {
        Log::CurrentException(target);
    }
}

void FieldValue<WiredCall>::Read(WiredCall& into, const ContentValue& value, ContentReader& reader)
{
    const auto* target = value.Find("target");
    const auto* call = value.Find("call");
    if (!target || !call)
        throw ContentError(value, "a call needs \"target\" and \"call\"");
    const FoundObject found = reader.FindObject(*target);

    std::vector<std::string> known;
    for (const auto& component : found.Object->GetComponents()) {
        if (found.Part && component.get() != found.Part)
            continue;
        for (const auto& operation : component->GetType().Operations)
            known.push_back(operation.Name);
        if (const auto* operation = component->GetType().FindOperation(call->AsText())) {
            into.Target = component.get();
            into.Called = operation;
            break;
        }
    }
    if (!into.Called)
        throw ContentError(*call, "nothing there can be called " + ContentReader::Suggest(call->AsText(), known));
    if (const auto* argument = value.Find("argument"); argument && into.Called->ReadArgument)
        into.Argument = into.Called->ReadArgument(*argument, reader);
}

void FieldValue<WiredCall>::Redirect(WiredCall& call, const CloneMap& clones)
{
    FieldValue<Ref<Component>>::Redirect(call.Target, clones);
    if (call.Called && call.Called->RedirectArgument)
        call.Called->RedirectArgument(call.Argument, clones);
}

}

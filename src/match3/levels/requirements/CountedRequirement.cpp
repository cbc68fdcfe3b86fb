/*
 * Describes the stored count and makes copies of a requirement that differ in it.
 */
#include "match3/levels/requirements/CountedRequirement.h"

#include "engine/TypeBuilder.h"

namespace Morvane::Match3 {

void CountedRequirement::Describe(Engine::TypeBuilder<CountedRequirement>& type)
{
    type.Base<Requirement>().Field("_requiredCount", &CountedRequirement::_requiredCount);
}

std::shared_ptr<CountedRequirement> CountedRequirement::WithCount(int count) const
{
    // `typeid(*this)` names the derived type, so a copy made through the base class is still of
    // that type.
    const auto& type = Engine::Type::Get(typeid(*this));
    std::shared_ptr<Engine::Object> copy = type.Create();
    for (const auto& field : type.Fields)
        field->Copy(const_cast<CountedRequirement*>(this), copy.get());
    auto requirement = std::dynamic_pointer_cast<CountedRequirement>(copy);
    // Set after the fields are copied, or the old count would come back.
    requirement->_requiredCount = count;
    requirement->SetPath(GetPath());
    requirement->SetGuid(GetGuid());
    return requirement;
}

}

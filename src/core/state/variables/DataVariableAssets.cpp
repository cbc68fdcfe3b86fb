/*
 * Registers the variable assets and makes the variable of the one whose default is text. That text
 * is parsed on each CreateVariable, so a bad one is reported whenever a variable is made from it.
 */
#include "core/state/variables/DataVariableAssets.h"

#include "core/state/variables/BigInteger.h"
#include "engine/Error.h"
#include "engine/Log.h"
#include "engine/TypeBuilder.h"

namespace Morvane::Core {

REGISTER_TYPE(DataVariableAssetBool);
REGISTER_TYPE(DataVariableAssetInt);
REGISTER_TYPE(DataVariableAssetFloat);
REGISTER_TYPE(DataVariableAssetDouble);
REGISTER_TYPE(DataVariableAssetString);
REGISTER_TYPE(DataVariableAssetSceneObject);
REGISTER_TYPE(DataVariableObjectAsset);
REGISTER_TYPE(DataVariableAssetBigInteger);
REGISTER_TYPE(DataVariableAssetEvent);

void DataVariableAssetBigInteger::Describe(Engine::TypeBuilder<DataVariableAssetBigInteger>& type)
{
    type.Field("m_default", &DataVariableAssetBigInteger::_default);
}

std::shared_ptr<Engine::Object> DataVariableAssetBigInteger::CreateVariable() const
{
    // Stays 0 when the text can't be parsed, as the assignment is then skipped: the caller gets a
    // variable either way.
    BigInteger value;
    try {
        value = BigInteger(_default);
    } catch (const Engine::FormatError& error) {
        Engine::Log::Warning(
            "[DataVariableAssetBigInteger] invalid setup " + GetName() + ", Exception " + error.what(), this);
    }
    return std::make_shared<DataVariable<BigInteger>>(value);
}

}

#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "core/presentation/activity/IActivityCondition.h"
#include "core/util/ComparisonType.h"

namespace Morvane::Core {

/// For phones of the kind that the game was made for. It counts as one of them everywhere.
class AndroidSimpleActivityCondition final : public BaseBehaviour, public IActivityCondition {
public:
    static void Describe(Engine::TypeBuilder<AndroidSimpleActivityCondition>& type);

    bool ShouldBeActive() const override { return _androidValue; }

private:
    bool _androidValue = false;
};

/// For phones of the other kind. All other devices have one answer.
class IOSDeviceActivityCondition final : public BaseBehaviour, public IActivityCondition {
public:
    static void Describe(Engine::TypeBuilder<IOSDeviceActivityCondition>& type);

    bool ShouldBeActive() const override { return _defaultValue; }

private:
    bool _defaultValue = false;
};

/// By what the device's graphics can do.
class ShaderLevelActivityCondition final : public BaseBehaviour, public IActivityCondition, public IInitable {
public:
    static void Describe(Engine::TypeBuilder<ShaderLevelActivityCondition>& type);

    bool ShouldBeActive() const override { return _shouldBeActive; }

private:
    void Init() override;

    ComparisonType _comparison = ComparisonType::Equals;
    int _shaderLevel = 0; ///< 33 for version 3.3

    bool _shouldBeActive = false;
};

}

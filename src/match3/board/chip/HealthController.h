#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/IInitable.h"
#include "engine/Event.h"
#include "match3/board/impact/ImpactTypeHashSet.h"
#include "match3/levels/ILevelComponentSynchronizable.h"

namespace Morvane::Match3 {

/// How much a chip can take, and which kinds of impact take it.
class HealthController final : public Core::BaseBehaviour,
                               public ILevelComponentSynchronizable,
                               public Core::IInitable {
public:
    static void Describe(Engine::TypeBuilder<HealthController>& type);

    int GetMaxHealth() const { return _maxHealth; }
    int GetValue() const { return _value; }
    void SetValue(int value);
    Engine::Event<int> ValueChanged;

    bool CanBeImpacted(const ImpactType& type) const { return _impactTypes.ContainsIncludingInherited(type); }
    /// Gives what goes on to others: the whole value while health lasts, and only the rest beyond it when it runs out
    /// with some left over.
    int OnHealthImpacting(int impactValue, const ImpactType& type);

    std::string GetUniqueName() const override { return "HealthController"; }
    void Sync(Core::State& state) override;
    void OnBuildingLevelSynchronized() override { SetValue(_maxHealth); }
    void OnLevelBuilt() override { }

private:
    static constexpr int MaxHealthDefault = 1;

    void Init() override { SetValue(_maxHealth); }

    int _maxHealth = MaxHealthDefault;
    ImpactTypeHashSet _impactTypes;
    int _value = 0;
};

}

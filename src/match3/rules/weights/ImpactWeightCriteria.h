/*
 * Builds a tree of sums over the scheduled impacts. A calculator can be a container and a
 * criterion at once, so ImpactWeightSystem asks CellImpactWeightCalculator, which in turn asks
 * ChipImpactWeightCalculator. A self-registering criterion resolves its container on injection,
 * joins it in Init and leaves it in Dispose, so injection has to come before Init.
 */
#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/app/di/DependencyContainer.h"
#include "core/app/di/IDisposable.h"
#include "core/app/di/IInitable.h"
#include "core/app/di/IInjectable.h"

#include <algorithm>
#include <vector>

namespace Morvane::Match3 {

struct ChipImpactInfo;
class CellComponent;

/// One term of what the scheduled impacts are worth: for the whole board, a cell or a chip.
template <class... Subject>
class ImpactWeightCriterion {
public:
    virtual ~ImpactWeightCriterion() = default;
    virtual float CalculateImpactWeight(Subject... subject) const = 0;
};

using IImpactWeightCriterion = ImpactWeightCriterion<>;
using ICellImpactWeightCriterion = ImpactWeightCriterion<const CellComponent&>;
using IChipImpactWeightCriterion = ImpactWeightCriterion<const ChipImpactInfo&>;

/// Adds up the criteria that register with it.
template <class Criterion>
class ImpactWeightCriteriaContainer : public Core::BaseBehaviour {
public:
    // Duplicates are not checked: a criterion registered twice counts twice, and
    // UnregisterCriterion takes out one entry.
    void RegisterCriterion(Criterion& criterion) { _criteria.emplace_back(criterion); }
    void UnregisterCriterion(Criterion& criterion)
    {
        if (const auto found = std::ranges::find(_criteria, Engine::Ref(criterion)); found != _criteria.end())
            _criteria.erase(found);
    }

protected:
    template <class... Subject>
    float Sum(const Subject&... subject) const
    {
        float weight = 0;
        // References that have become empty are skipped. A criterion must not register or
        // unregister others while it calculates, as that would change the vector under this loop.
        for (const auto& criterion : _criteria)
            if (criterion)
                weight += criterion->CalculateImpactWeight(subject...);
        return weight;
    }

private:
    std::vector<Engine::Ref<Criterion>> _criteria;
};

/// Base of a criterion that registers itself.
template <class Criterion, class Container>
class RegisteredImpactWeightCriterion : public Criterion,
                                        public Core::IInjectable,
                                        public Core::IInitable,
                                        public Core::IDisposable {
protected:
    void InjectDependencies(Core::DependencyContainer& container) override { container.Resolve(_container); }

private:
    void Init() override { _container->RegisterCriterion(*this); }
    void Dispose() override
    {
        // If the container is already gone, there is no list left to leave.
        if (_container)
            _container->UnregisterCriterion(*this);
    }

    Engine::Ref<Container> _container;
};

}

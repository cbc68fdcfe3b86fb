#pragma once

#include "core/app/general/Token.h"
#include "core/app/invocation/DeferredInvocation.h"
#include "engine/Event.h"
#include "match3/board/cell/ICellImpactReceiver.h"
#include "match3/board/chip/IImpactController.h"
#include "match3/board/impact/ImpactTypeHashSet.h"

#include <memory>
#include <typeinfo>
#include <vector>

namespace Morvane::Match3 {

class CellComponent;
class ChipComponent;
class Impact;

/// How a chip takes impacts: one at a time, shown and delayed by its controllers, highest priority first. A chip whose
/// health is gone is consumed when the impact ends, and the chip nested in it takes its place.
class ChipImpacts final : public ICellImpactReceiver {
public:
    explicit ChipImpacts(ChipComponent& chip)
        : _chip(chip)
    {
    }

    // Kinds
    /// Whether the chip did not take the kind by itself yet.
    bool AddType(const ImpactTypeRef& type) { return _types.Add(type); }
    void AddTypes(const ImpactTypeHashSet& types) { _types.AddRange(types); }
    bool RemoveType(const ImpactType& type) { return _types.Remove(type); }
    /// Whether the chip takes the kind, blocked or not.
    bool Accepts(const ImpactType& type) const { return _types.ContainsIncludingInherited(type); }

    // Controllers
    /// A second one of equal priority is refused, which is an error in the log.
    void AddController(Engine::Ref<IImpactController> controller);
    /// For one that only the chip needs: it goes when it is removed, or with the chip.
    void AddOwnController(std::shared_ptr<IImpactController> controller);
    void RemoveController(IImpactController& controller);
    /// For a controller that took an impact exclusively: lets those below it run now. Gives whether it was found.
    bool TryExecuteNextControllers(
        const IImpactController& controller, const ImpactTypeRef& type, Core::Hold& impactEnd);
    /// The first of exactly this class.
    template <class T>
    T* FindController() const
    {
        for (const auto& entry : _controllers)
            if (auto* controller = entry.Controller.Get(); controller && typeid(*controller) == typeid(T))
                return static_cast<T*>(controller);
        return nullptr;
    }

    // What others do to the chip
    /// Aims at the chip's cell what takes all its health; the caller performs it.
    std::shared_ptr<Impact> ScheduleConsumption(const ImpactTypeRef& type);
    std::shared_ptr<Impact> ScheduleActivation();
    /// Takes the chip off the board and consumes it there.
    void ConsumeSeparately(const ImpactTypeRef& type);

    // What will become of it
    bool IsConsumed() const { return GetHealth() == 0; }
    /// Now, or by what is scheduled on its cell.
    bool WillBeConsumed() const;
    bool WillBeImpacted() const;
    /// With all chips nested in it.
    int CalculateTotalHealth() const;
    bool IsTotallyConsumed() const { return CalculateTotalHealth() == 0; }
    bool WillBeTotallyConsumed(int impact) const { return impact + CalculateTotalHealth() < 1; }
    /// Whether at least that much of the scheduled impacts reaches this chip; both are negative.
    bool HasScheduledImpactValue(int value) const;
    /// An impact has not ended yet; until then the chip refuses others.
    bool IsInProgress() const { return _end.IsLocked(); }

    Engine::Event<ChipComponent&, Impact&> Scheduled;
    Engine::Event<ChipComponent&, Impact&> IntoConsumptionScheduled;
    Engine::Event<ChipComponent&, Impact&> Cancelled;
    Engine::Event<ChipComponent&, const ImpactTypeRef&> Rejected;
    /// The health has changed; the last value is what was really lost.
    Engine::Event<ChipComponent&, const ImpactTypeRef&, int /*impactValue*/, int /*receivedImpactValue*/> Impacting;
    Engine::Event<ChipComponent&, const ImpactTypeRef&> Impacted;
    Engine::Event<ChipComponent&, const ImpactTypeRef&> Consumed;

    // Called by the cell and by the chip around this one
    int GetPriority() const override { return 0; }
    int GetHealth() const override;
    bool CanReceive(int, const ImpactTypeRef&) const override { return !IsConsumed(); }
    bool CanBeHarmed(const ImpactTypeRef& type) const override;
    void Receive(int& impactValue, const ImpactTypeRef& type) override;
    void OnImpactScheduled(Impact& impact) override;
    void OnImpactCancelled(Impact& impact) override;
    void ChangeCell(Engine::Ref<CellComponent> previous, Engine::Ref<CellComponent> now);
    void Dispose();

private:
    struct Entry {
        int Priority;
        Engine::Ref<IImpactController> Controller;
        std::shared_ptr<IImpactController> Own; ///< none for one that belongs to somebody else
    };

    void AddController(Entry added);
    void Take(int& impactValue, const ImpactTypeRef& type);
    void AskControllers(std::vector<Entry> controllers, const ImpactTypeRef& type, Core::Hold& impactEnd);
    void OnEnded();
    void Consume(const ImpactTypeRef& type);

    ChipComponent& _chip;
    ImpactTypeHashSet _types;
    std::vector<Entry> _controllers; ///< highest priority first
    Core::DeferredInvocation _end { [this] { OnEnded(); } };
    ImpactTypeRef _currentType;
    Core::Token _cellProcess; ///< keeps the chip's cell busy while an impact is in progress
};

}

#pragma once

#include "core/app/BaseBehaviour.h"
#include "engine/RectInt.h"
#include "match3/levels/ILevelComponentSynchronizable.h"

namespace Morvane::Match3 {

/// A part of a board that is larger than the screen. Zones are played one after another.
class GridZoneComponent final : public Core::BaseBehaviour, public ILevelComponentSynchronizable {
public:
    /// A goal keeps the board here while it has a target in it.
    Engine::RectInt GetRect() const { return _rect; }
    /// What is in play and shown.
    Engine::RectInt GetActiveRect() const { return _activeRect; }

    /// Whether more of the neighbourhood is seen on that side.
    bool IsLeftBorderWide() const { return _isLeftBorderWide; }
    bool IsRightBorderWide() const { return _isRightBorderWide; }
    bool IsTopBorderWide() const { return _isTopBorderWide; }
    bool IsBottomBorderWide() const { return _isBottomBorderWide; }

    std::string GetUniqueName() const override { return "GridZone"; }
    void Sync(Core::State& state) override;
    void OnBuildingLevelSynchronized() override { }
    void OnLevelBuilt() override { }

private:
    Engine::RectInt _rect;
    Engine::RectInt _activeRect;
    bool _isLeftBorderWide = false;
    bool _isRightBorderWide = false;
    bool _isTopBorderWide = false;
    bool _isBottomBorderWide = false;
};

}

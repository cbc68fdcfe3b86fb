#pragma once

#include "core/app/BaseBehaviour.h"
#include "core/util/CheatPanelCategory.h"
#include "engine/Asset.h"
#include "engine/DebugPage.h"
#include "engine/Event.h"
#include "engine/OrderedMap.h"
#include "engine/Vector.h"

#include <string>
#include <vector>

namespace Morvane::Engine {
enum class Key;
struct Pointer;
}

namespace Morvane::Core {

/// The developers' panel: one tab for each category, filled by whoever has registered a drawer for it. While it is
/// shown, the game can't be touched.
class CheatPanel final : public BaseBehaviour {
public:
    static void Describe(Engine::TypeBuilder<CheatPanel>& type);

    using Category = Engine::AssetRef<CheatPanelCategory>;
    /// Called in each frame in which its tab is open: `void DrawCheats(Engine::DebugPage& page)`.
    using Drawer = Engine::Handler<Engine::DebugPage&>;

    /// A drawer without a category is never shown.
    void AddDrawer(const Category& category, Drawer drawer);

    /// Throws when there is no category to show.
    void Show();
    void Hide();
    /// Whether it is shown.
    Engine::Event<bool> ActivityChanged;

    /// Players never see the panel: only where this is set does a long press at the upper edge of the screen open it.
    static inline bool IsAllowed = false;
    bool CanOpenCheats(Engine::Vector2 pointerPosition) const;
    float GetActiveHeight() const { return _activeHeight; }
    const std::vector<std::string>& GetCheaterUserIds() const { return _cheatersUserIds; }
    /// How much larger than on the reference screen everything is drawn.
    float GetGuiScaleFactor() const;

    void Draw(Engine::DebugPage& page);

private:
    void ScaleLetters() const;
    void OnWake() override;
    void OnEnabled() override;
    void OnDisabled() override;

    void OnPointerPressed(const Engine::Pointer& pointer);
    void OnPointerReleased() { Stop(_longTap); }
    void OnKeyPressed(Engine::Key key);
    Engine::Routine OpenAfterLongTap();
    Engine::Routine ReturnTouches();

    float _activeHeight = 0.1f; ///< of the screen's height
    float _longTapTimeout = 1; ///< seconds, not scaled
    std::vector<std::string> _cheatersUserIds;
    Engine::Vector2Int _referenceResolution { 2732, 1536 };

    Engine::OrderedMap<Category, Engine::Event<Engine::DebugPage&>> _drawers;
    Category _activeCategory;
    Engine::RoutineHandle _longTap;
};

}

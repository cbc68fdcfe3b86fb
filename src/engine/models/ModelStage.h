#pragma once

#include "engine/graphics/DrawList.h"
#include "engine/graphics/DrawTarget.h"
#include "engine/models/FurPainter.h"

#include <list>
#include <vector>

namespace Morvane::Engine {

class ModelPainter;

/// The hindmost body before what lies behind it. Its last poses are kept: a pet that only breathes takes the same few
/// again and again, and copying costs next to nothing.
class ModelStage final {
public:
    /// What is shown is lost when the size is another.
    void SetSize(Vector2Int size);
    /// To be drawn on before the body is shown.
    const DrawTarget& GetBackdrop() const { return _backdrop; }
    /// `areasBehind` are those where the backdrop is another. Gives where the stage looks different. Leaves another
    /// frame and another vertex array bound.
    std::vector<RectInt> Show(const DrawnModel& body, std::vector<RectInt> areasBehind, ModelPainter& painter);
    /// The body is to be shown again: it has waited for its fur.
    bool IsBehind() const { return !_changes.All.empty(); }
    void CopyTo(const DrawTarget& target, const RectInt& area) const { _shown.CopyTo(target, area); }

private:
    struct Pose {
        DrawnModel Body;
        RectInt Area;
        DrawTarget Picture;
    };

    bool MayTouchBody(const RectInt& area) const;
    std::vector<RectInt> ShowBody(
        const DrawnModel& body, const std::vector<RectInt>& areasBehind, ModelPainter& painter);
    RectInt GetWindow() const { return { 0, 0, _shown.GetSize().X, _shown.GetSize().Y }; }
    void Forget();
    bool ShowKept(const DrawnModel& body);
    void Add(const FurPainter::Changes& changes);
    /// Gives where the stage looks different.
    std::vector<RectInt> Draw(ModelPainter& painter);
    void Keep();

    DrawTarget _backdrop;
    DrawTarget _far; ///< with all of the body but its nearest part, which moves the most
    DrawTarget _shown;
    DrawnModel _body;
    RectInt _area; ///< that the body covers
    FurPainter::Changes _changes; ///< not shown yet
    bool _isKept = false; ///< the painter has not seen this pose
    std::list<Pose> _poses; ///< the one that was shown last comes first
};

}

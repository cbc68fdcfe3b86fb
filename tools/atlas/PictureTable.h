#pragma once

#include "Line.h"

namespace Morvane::Tools {

struct PictureSettings {
    std::string Page; ///< shared with pictures of the same; otherwise with those of the folder
    double Sharp = 1; ///< pixels for each unit of the drawing
    double Width = 0; ///< stage units; 0 takes that of the drawing
    double Corners = 0;
    double Ends = 0;
    double PivotX = 0.5;
    double PivotY = 0.5;
};

/// The text table beside the drawings, which says how each of them becomes a picture.
class PictureTable {
public:
    explicit PictureTable(const std::filesystem::path& path);

    /// All lines that fit the name, from above.
    PictureSettings Find(const std::string& name);

    /// A line that fits no picture is a mistake in writing.
    void CheckAllUsed() const;

private:
    struct Row {
        Line Place;
        std::string Pattern;
        bool IsUsed = false;
    };

    std::vector<Row> _rows;
};

}

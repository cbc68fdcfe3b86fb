#pragma once

#include "engine/Color.h"

#include <string>
#include <string_view>
#include <vector>

namespace Morvane::Engine {

/// What developers see and press on a page of their panel, described anew in each frame: controls stand below each
/// other, and side by side within a row.
class DebugPage {
public:
    virtual ~DebugPage() = default;

    virtual void Label(std::string_view text, Color color = {}) = 0;
    /// True in the frame in which it was pressed.
    virtual bool Button(const std::string& caption) = 0;
    /// One of the captions is chosen; gives the one that is chosen now.
    virtual size_t Choose(const std::vector<std::string>& captions, size_t chosen) = 0;
    /// True when the text was changed.
    virtual bool Edit(const std::string& name, std::string& text) = 0;
    /// A long text that can be selected but not changed.
    virtual void Text(const std::string& text) = 0;
    /// As high as so many lines.
    virtual void Space(float lines = 1) = 0;

    template <class Draw>
    void Row(const Draw& draw)
    {
        struct End {
            DebugPage& Page;
            ~End() { Page.EndRow(); }
        };
        BeginRow();
        const End end { *this };
        draw();
    }

protected:
    virtual void BeginRow() = 0;
    virtual void EndRow() = 0;
};

}

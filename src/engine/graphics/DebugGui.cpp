/*
 * Shows a panel of Dear ImGui over the window. Handle passes SDL's events into the library's input
 * between frames; Draw begins a frame, lets the listeners of Drawing fill a page with controls,
 * and copies the resulting triangles into the game's draw list. The context and the texture of
 * letters are created by the first Draw, and until then Handle takes no event. Places and sizes
 * are in pixels of the window, and the library counts them from the upper left corner.
 */
#include "engine/graphics/DebugGui.h"

#include "engine/Clock.h"
#include "engine/graphics/Display.h"
#include "engine/graphics/Window.h"

#include <SDL.h>
#include <imgui.h>
#include <imgui_stdlib.h>

#include <algorithm>
#include <cstring>
#include <span>
#include <utility>

namespace Morvane::Engine {

namespace {

    constexpr float Margin = 10;
    constexpr float LetterSize = 13; ///< of the library's own letters

    /// Those with which texts are edited.
    constexpr std::pair<SDL_Scancode, ImGuiKey> Keys[] { { SDL_SCANCODE_BACKSPACE, ImGuiKey_Backspace },
        { SDL_SCANCODE_DELETE, ImGuiKey_Delete }, { SDL_SCANCODE_RETURN, ImGuiKey_Enter },
        { SDL_SCANCODE_LEFT, ImGuiKey_LeftArrow }, { SDL_SCANCODE_RIGHT, ImGuiKey_RightArrow },
        { SDL_SCANCODE_A, ImGuiKey_A }, { SDL_SCANCODE_C, ImGuiKey_C }, { SDL_SCANCODE_V, ImGuiKey_V } };

#if IMGUI_VERSION_NUM < 18900 // in Debian 12
    void SetKey(ImGuiIO& input, ImGuiKey key, bool isDown)
    {
        // The older library looks a key up through this map; mapping each key to itself lets its
        // own number serve as the index into KeysDown.
        input.KeyMap[key] = key;
        input.KeysDown[key] = isDown;
    }
    void SetModifiers(ImGuiIO& input, bool isControl, bool isShift)
    {
        input.KeyCtrl = isControl;
        input.KeyShift = isShift;
    }
#else
    void SetKey(ImGuiIO& input, ImGuiKey key, bool isDown) { input.AddKeyEvent(key, isDown); }
    void SetModifiers(ImGuiIO& input, bool isControl, bool isShift)
    {
        input.AddKeyEvent(ImGuiMod_Ctrl, isControl);
        input.AddKeyEvent(ImGuiMod_Shift, isShift);
    }
#endif

    /// The tabs stand on the left; what follows them is a page of its own on the right.
    class GuiPage final : public DebugPage {
    public:
        ~GuiPage() override
        {
            // Closes the child that Choose has left open for the controls after the tabs. The
            // library wants each begun child ended before its parent, so the page must be gone
            // before the panel ends.
            if (_isBesideTabs)
                ImGui::EndChild();
        }

        void Label(std::string_view text, Color color) override
        {
            const Item item(*this);
            ImGui::PushStyleColor(ImGuiCol_Text, { color.R, color.G, color.B, color.A });
            ImGui::TextUnformatted(text.data(), text.data() + text.size());
            ImGui::PopStyleColor();
        }
        bool Button(const std::string& caption) override
        {
            const Item item(*this);
            return ImGui::Button(caption.c_str());
        }
        size_t Choose(const std::vector<std::string>& captions, size_t chosen) override
        {
            float width = 0;
            for (const auto& caption : captions)
                width = std::max(width, ImGui::CalcTextSize(caption.c_str()).x);
            const size_t before = chosen;
            // As wide as the widest caption and two letter heights more; a height of 0 takes all
            // that is left.
            ImGui::BeginChild("tabs", { width + 2 * ImGui::GetFontSize(), 0 });
            for (size_t i = 0; i < captions.size(); ++i) {
                const Item item(*this);
                if (ImGui::Selectable(captions[i].c_str(), i == chosen))
                    chosen = i;
            }
            ImGui::EndChild();
            ImGui::SameLine();
            ImGui::BeginChild("page", {}, true, ImGuiWindowFlags_HorizontalScrollbar);
            // Another tab starts at its upper left corner. This works on the window begun last, so
            // it has to come after the page's BeginChild.
            if (chosen != before) {
                ImGui::SetScrollX(0);
                ImGui::SetScrollY(0);
            }
            _isBesideTabs = true;
            return chosen;
        }
        bool Edit(const std::string& name, std::string& text) override
        {
            const Item item(*this);
            // In a row the field gets a fixed width, which leaves room for its neighbours; it
            // holds for the next control only.
            if (_isInRow)
                ImGui::SetNextItemWidth(12 * ImGui::GetFontSize());
            // What follows "##" counts for the control's identity but is not shown.
            return ImGui::InputText(("##" + name).c_str(), &text);
        }
        // A read-only field instead of a label, so that the text can be selected and copied. The
        // library does not write to it, which is why the const may be cast away. The box is one
        // line higher than the text: "a\nb" has two lines and gets three. The width of -1 reaches
        // almost to the right edge.
        void Text(const std::string& text) override
        {
            const Item item(*this);
            const auto lines = float(std::ranges::count(text, '\n') + 1);
            ImGui::InputTextMultiline("", const_cast<char*>(text.c_str()), text.size() + 1,
                { -1, (lines + 1) * ImGui::GetTextLineHeight() }, ImGuiInputTextFlags_ReadOnly);
        }
        void Space(float lines) override { ImGui::Dummy({ 0, lines * ImGui::GetTextLineHeight() }); }

    private:
        void BeginRow() override { _isInRow = _isFirst = true; }
        void EndRow() override { _isInRow = false; }

        /// Stands beside the previous control within a row. Equal captions are told apart by their order.
        struct Item {
            // Only the first control of a row begins a new line. The number makes the identity,
            // and it starts from 0 with each frame's page; a control that appears before others
            // shifts their numbers, and a field being edited then loses its focus.
            explicit Item(GuiPage& page)
            {
                if (page._isInRow && !std::exchange(page._isFirst, false))
                    ImGui::SameLine();
                ImGui::PushID(page._count++);
            }
            ~Item() { ImGui::PopID(); }
        };

        int _count = 0;
        bool _isInRow = false;
        bool _isFirst = false;
        bool _isBesideTabs = false;
    };

    Color Unpack(uint32_t color)
    {
        // Red is in the lowest byte and alpha in the highest: 0xFF0000FF is opaque red.
        const auto part = [color](int shift) { return float(color >> shift & 255) / 255; };
        return { part(0), part(8), part(16), part(24) };
    }

}

void DebugGui::ContextDeleter::operator()(ImGuiContext* context) const { ImGui::DestroyContext(context); }

DebugGui::DebugGui() = default;
DebugGui::~DebugGui() = default;

// True means that the panel has taken the event. Keys that the panel has no use for are taken as
// well, except Escape.
bool DebugGui::Handle(const SDL_Event& event)
{
    if (!IsShown() || !_context)
        return false;
    ImGuiIO& input = ImGui::GetIO();
    const auto setMouse = [&input](uint32_t windowId, int x, int y) {
        const Vector2 place = Window::ToPixels(windowId, x, y);
        input.MousePos = { place.X, place.Y };
    };
    switch (event.type) {
    case SDL_MOUSEMOTION:
        setMouse(event.motion.windowID, event.motion.x, event.motion.y);
        return true;
    case SDL_MOUSEBUTTONDOWN:
    case SDL_MOUSEBUTTONUP:
        setMouse(event.button.windowID, event.button.x, event.button.y);
        if (event.button.button == SDL_BUTTON_LEFT) {
            _isMouseDown = event.type == SDL_MOUSEBUTTONDOWN;
            // Remembers a press until the next frame, since the button may be up again before that
            // frame begins.
            _wasMousePressed |= _isMouseDown;
        }
        return true;
    case SDL_MOUSEWHEEL:
        input.MouseWheel += float(event.wheel.y);
        return true;
    case SDL_TEXTINPUT:
        input.AddInputCharactersUTF8(event.text.text);
        return true;
    case SDL_KEYDOWN:
    case SDL_KEYUP:
        if (event.key.keysym.sym == SDLK_ESCAPE)
            return false; // it closes the panel
        // The modifiers go in before the key, so that the library sees Ctrl already held when C
        // goes down.
        SetModifiers(input, event.key.keysym.mod & KMOD_CTRL, event.key.keysym.mod & KMOD_SHIFT);
        for (const auto& [code, key] : Keys)
            if (code == event.key.keysym.scancode)
                SetKey(input, key, event.type == SDL_KEYDOWN);
        return true;
    default:
        return false;
    }
}

void DebugGui::Draw(DrawList& list)
{
    Begin();
    const ImGuiIO& input = ImGui::GetIO();
    ImGui::SetNextWindowPos({ Margin, Margin });
    ImGui::SetNextWindowSize({ input.DisplaySize.x - 2 * Margin, input.DisplaySize.y - 2 * Margin });
    ImGui::Begin("panel", nullptr,
        ImGuiWindowFlags_NoTitleBar | ImGuiWindowFlags_NoResize | ImGuiWindowFlags_NoCollapse |
            ImGuiWindowFlags_NoMove | ImGuiWindowFlags_HorizontalScrollbar);
    {
        // The inner block ends the page's life before ImGui::End, as its destructor may still have
        // a child to close.
        GuiPage page;
        Drawing.Raise(page);
    }
    ImGui::End();
    // Completes the frame's draw data, which AddTriangles reads; it has to follow the end of the
    // panel.
    ImGui::Render();
    AddTriangles(list);
}

void DebugGui::Begin()
{
    if (!_context) {
        _context.reset(ImGui::CreateContext());
        ImGuiIO& input = ImGui::GetIO();
        // Without a name the library keeps no settings file.
        input.IniFilename = nullptr;

        unsigned char* pixels = nullptr;
        Bitmap letters;
        // Builds the letters and fills in their size, which has to happen before the first
        // NewFrame. The pixels belong to the library, so they are copied into a bitmap made anew
        // at that size, one byte each.
        input.Fonts->GetTexDataAsAlpha8(&pixels, &letters.Size.X, &letters.Size.Y);
        letters = Bitmap(letters.Size, 1);
        std::memcpy(letters.Pixels.data(), pixels, letters.Pixels.size());
        _letters = std::make_unique<Texture>(std::move(letters));
    }
    ImGuiIO& input = ImGui::GetIO();
    const auto size = Display::GetWindowSize();
    input.DisplaySize = { float(size.X), float(size.Y) };
    // The library demands a step greater than 0, which a clock that has not moved on would not
    // give.
    input.DeltaTime = std::max(Clock::GetUnscaledDelta(), 0.001f);
    // A press and release between two frames still shows as down for one frame and up in the next,
    // which makes a click. The exchange stands first so that it runs each time; behind the other
    // operand it would be skipped while the button is held, and the button would seem down for a
    // frame too long.
    input.MouseDown[0] = std::exchange(_wasMousePressed, false) || _isMouseDown;
    input.FontGlobalScale = _fontSize / LetterSize;
    ImGui::NewFrame();
}

void DebugGui::AddTriangles(DrawList& list) const
{
    const auto size = Display::GetWindowSize();
    DrawState state;
    // One texture serves all batches, because the library draws plain areas with a white spot
    // among its letters.
    state.Texture = _letters.get();
    // The negative height turns the view over: the library's y grows downwards from the upper
    // edge.
    state.View = list.AddView(MakeFlatView({ 0, float(size.Y), float(size.X), -float(size.Y) }));

    const ImDrawData& drawn = *ImGui::GetDrawData();
    for (int i = 0; i < drawn.CmdListsCount; ++i) { // its list is an array or a vector, as the library's version has it
        const ImDrawList* part = drawn.CmdLists[i];
        // Each part counts its vertices from 0, so its indices are moved by what the list held
        // before: with 100 vertices there, index 3 becomes 103.
        const auto first = uint32_t(list.Vertices.size());
        for (const ImDrawVert& corner : part->VtxBuffer)
            list.Vertices.push_back(
                { { corner.pos.x, corner.pos.y, 0 }, { corner.uv.x, corner.uv.y }, PackColor(Unpack(corner.col)) });
        for (const ImDrawCmd& command : part->CmdBuffer) {
            // The library gives left, top, right and bottom, which may reach beyond the window and
            // are cut to it.
            const Rect seen = Rect::Between({ std::max(command.ClipRect.x, 0.f), std::max(command.ClipRect.y, 0.f) },
                { std::min(command.ClipRect.z, float(size.X)), std::min(command.ClipRect.w, float(size.Y)) });
            if (seen.Width < 1 || seen.Height < 1)
                continue;
            // The clip is counted from the lower edge: in a window 600 high, an area from 50 to
            // 150 below the top starts at 600 - 150 = 450.
            state.Clip = { int(seen.X), size.Y - int(seen.GetYMax()), int(seen.Width), int(seen.Height) };
            // The batch notes where its indices will begin, so it has to be added before them.
            list.Batches.push_back({ state, uint32_t(list.Indices.size()), command.ElemCount });
            for (const ImDrawIdx index : std::span(part->IdxBuffer.Data + command.IdxOffset, command.ElemCount))
                list.Indices.push_back(first + command.VtxOffset + index);
        }
    }
}

}

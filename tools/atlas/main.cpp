// Draws all SVG files of a folder into the pages of an atlas and writes an index of them:
//
//   atlas <folder of the drawings, with pictures.txt> <folder for the pages> <folder for the packs>
//
// What comes with a pack has an atlas of its own, in <folder for the packs>/<pack>/pictures.
//
// atlas.json:
//   levels     how many sizes of a page may be used, each half of the one before, until neighbours mix
//   pages      file, width, height; an opaque page has no alpha. Others have it premultiplied
//   pictures   by asset path, e.g. "pictures/board/chip-red":
//     page, x, y, width, height   its pixels, from the upper left corner of that page
//     strips                      in so many pages it lies, from the left to the right, when it is too large for one
//     size                        on the stage, in stage units
//     pivot                       the point by which it is placed, as fractions from the lower left corner
//     borders                     left, bottom, right, top, in stage units: what keeps its shape when it is stretched

#include "Page.h"
#include "PictureTable.h"
#include "Qoi.h"
#include "Workshop.h"
#include "engine/content/PackTable.h"

#include <algorithm>
#include <cmath>
#include <fstream>
#include <functional>
#include <future>
#include <iostream>
#include <map>
#include <sstream>
#include <tuple>

using namespace Morvane::Tools;

namespace {

struct Picture {
    std::string Name;
    PictureSettings Settings;
    Drawing Source;
    Image Pixels;
    size_t Page = 0;
    Page::Place Place { 0, 0 };

    double GetWidth() const { return Settings.Width > 0 ? Settings.Width : Source.GetWidth(); }

    /// What lies in one folder is drawn together, so it shares pages. A page is kept as large as its coarsest picture
    /// needs it, so each page has pictures that are alike in that.
    std::string GetGroup() const
    {
        const auto fineness = std::lround(std::log2(Pixels.GetWidth() / GetWidth()));
        return (Settings.Page.empty() ? Name.substr(0, Name.rfind('/')) : Settings.Page) + std::to_string(fineness);
    }
};

Picture DrawPicture(std::string name, PictureSettings settings, const Drawing& drawing)
{
    const auto pixels = [&](double units) { return std::max(1, int(std::lround(units * settings.Sharp))); };
    return { std::move(name), settings, drawing,
        drawing.Draw(pixels(drawing.GetWidth()), pixels(drawing.GetHeight())) };
}

std::vector<Picture> DrawAll(const std::filesystem::path& folder)
{
    PictureTable table(folder / "pictures.txt");
    Workshop workshop(4); // a drawing takes eight times the memory of its picture
    std::vector<std::future<Picture>> drawing;
    for (const auto& file : std::filesystem::recursive_directory_iterator(folder))
        if (file.path().extension() == ".svg") {
            const std::string name = file.path().lexically_relative(folder).replace_extension();
            drawing.push_back(workshop.Start(std::bind(DrawPicture, name, table.Find(name), Drawing(file))));
        }
    table.CheckAllUsed();

    std::vector<Picture> pictures;
    for (auto& picture : drawing)
        pictures.push_back(picture.get());
    std::sort(pictures.begin(), pictures.end(), [](const Picture& one, const Picture& other) {
        return std::tuple(one.GetGroup(), -one.Pixels.GetHeight(), one.Name) <
            std::tuple(other.GetGroup(), -other.Pixels.GetHeight(), other.Name);
    });
    return pictures;
}

/// What is too large for a shared page is a room, and an upright window shows only the middle one of three strips.
constexpr int Strips = 3;

/// A picture that is too large has pages of its own.
std::vector<Image> Arrange(std::vector<Picture>& pictures)
{
    std::vector<Image> pages;
    std::optional<Page> shared; // only one at a time, since it takes much memory until it is finished
    std::string group;
    for (Picture& picture : pictures) {
        if (!Page::Fits(picture.Pixels))
            continue;
        std::optional<Page::Place> place;
        if (shared && picture.GetGroup() == group)
            place = shared->Add(picture.Pixels);
        if (!place) {
            if (shared)
                pages.push_back(shared->Finish());
            place = shared.emplace().Add(picture.Pixels);
        }
        group = picture.GetGroup();
        picture.Page = pages.size();
        picture.Place = *place;
    }
    if (shared)
        pages.push_back(shared->Finish());
    for (Picture& picture : pictures)
        if (!Page::Fits(picture.Pixels)) {
            picture.Page = pages.size();
            const int width = picture.Pixels.GetWidth();
            for (int i = 0; i < Strips; ++i)
                pages.push_back(picture.Pixels.CutColumns(width * i / Strips, width * (i + 1) / Strips));
        }
    return pages;
}

std::string Describe(const Picture& picture, const std::string& folder)
{
    const PictureSettings& settings = picture.Settings;
    const double width = picture.GetWidth();
    const double height = picture.Source.GetHeight() * width / picture.Source.GetWidth();
    std::ostringstream text;
    text << '"' << folder << '/' << picture.Name << "\": { \"page\": " << picture.Page << ", \"x\": " << picture.Place.X
         << ", \"y\": " << picture.Place.Y << ", \"width\": " << picture.Pixels.GetWidth()
         << ", \"height\": " << picture.Pixels.GetHeight() << ", \"size\": [" << width << ", " << height
         << "], \"pivot\": [" << settings.PivotX << ", " << settings.PivotY << ']';
    if (!Page::Fits(picture.Pixels))
        text << ", \"strips\": " << Strips;
    if (const double side = std::max(settings.Corners, settings.Ends); side > 0)
        text << ", \"borders\": [" << side << ", " << settings.Corners << ", " << side << ", " << settings.Corners
             << ']';
    text << " }";
    return text.str();
}

void Save(const Image& page, const std::filesystem::path& path)
{
    const auto bytes = EncodeQoi(page);
    std::ofstream file(path, std::ios::binary);
    if (!file.write(reinterpret_cast<const char*>(bytes.data()), std::streamsize(bytes.size())).flush())
        throw std::runtime_error(path.string() + ": cannot be written");
}

void Write(const std::vector<Image>& pages, const std::vector<Picture>& pictures, const std::string& folder,
    const std::filesystem::path& target)
{
    std::filesystem::remove_all(target);
    std::filesystem::create_directories(target);
    std::ostringstream index;
    index << "{\n  \"levels\": " << Page::Levels << ",\n  \"pages\": [";
    const char* separator = "\n    ";
    std::vector<std::future<void>> saving;
    for (size_t i = 0; i < pages.size(); ++i, separator = ",\n    ") {
        const std::string file = "page-" + std::to_string(i + 1) + ".qoi";
        saving.push_back(std::async(std::launch::async, Save, std::cref(pages[i]), target / file));
        index << separator << "{ \"file\": \"" << file << "\", \"width\": " << pages[i].GetWidth()
              << ", \"height\": " << pages[i].GetHeight()
              << ", \"opaque\": " << (pages[i].IsOpaque() ? "true" : "false") << " }";
    }
    index << "\n  ],\n  \"pictures\": {";
    separator = "\n    ";
    for (const Picture& picture : pictures) {
        index << separator << Describe(picture, folder);
        separator = ",\n    ";
    }
    index << "\n  }\n}\n";
    for (auto& page : saving)
        page.get();
    if (!(std::ofstream(target / "atlas.json") << index.str()).flush())
        throw std::runtime_error(target.string() + ": cannot be written");
}

}

int main(int count, char** arguments)
try {
    if (count != 4) {
        std::cerr << "atlas <folder of the drawings> <folder for the pages> <folder for the packs>\n";
        return 2;
    }
    const std::filesystem::path source = arguments[1];
    const std::string folder = source.filename();
    const Morvane::Engine::PackTable packs(source.parent_path());
    std::map<std::filesystem::path, std::vector<Picture>> atlases;
    for (Picture& picture : DrawAll(source)) {
        const auto pack = packs.FindPack(folder + '/' + picture.Name);
        const auto target = pack.empty() ? arguments[2] : std::filesystem::path(arguments[3]) / pack / folder;
        atlases[target].push_back(std::move(picture));
    }
    for (auto& [target, pictures] : atlases)
        Write(Arrange(pictures), pictures, folder, target);
    return 0;
} catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
}

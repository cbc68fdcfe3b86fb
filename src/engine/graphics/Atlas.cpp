/*
 * Turns the index of a folder of drawn pictures into textures and pictures that can be found by
 * name. The reader first gathers the whole index as plain numbers. Load then works out how
 * coarsely each page is drawn, makes one texture for each page, and last makes the pictures that
 * point into these textures. The pixels are left to a function that each texture is given, so
 * loading an index opens no page.
 */
#include "engine/graphics/Atlas.h"

#include "engine/Error.h"
#include "engine/content/JsonReader.h"

#include <algorithm>
#include <charconv>
#include <fstream>
#include <limits>
#include <map>
#include <sstream>

namespace Morvane::Engine {

namespace {

    /// The index as lists of plain values: for each page and picture its text, numbers and lists of numbers by name.
    class AtlasReader final : public JsonReader {
    public:
        struct Entry {
            std::string File;
            std::map<std::string, std::vector<float>> Numbers;

            // A missing member counts as 0, and Load builds on that: without "strips" a picture is
            // an area of one page, and without "opaque" a page is not opaque.
            float Get(const std::string& name, size_t index = 0) const
            {
                const auto found = Numbers.find(name);
                return found != Numbers.end() && index < found->second.size() ? found->second[index] : 0;
            }
            Vector2 GetVector(const std::string& name) const { return { Get(name), Get(name, 1) }; }
        };

        float Levels = 1;
        std::vector<Entry> Pages;
        std::map<std::string, Entry> Pictures;

    private:
        void OnNull() override { }
        void OnBool(bool value) override { Add(value); }
        void OnNumber(std::string_view text) override
        {
            float value = 0;
            std::from_chars(text.data(), text.data() + text.size(), value);
            Add(value);
        }
        // Any text within an entry is taken for its file, whatever the member is called; the last
        // one stays.
        void OnText(std::string text) override
        {
            if (Entry* entry = GetEntry())
                entry->File = std::move(text);
        }
        void OnListBegun() override { }
        void OnListEnded() override { }
        void OnObjectBegun() override
        {
            // Each open object has one place in the list, which OnName fills. Lists add none, so
            // the numbers of a list gather under one name, and an object in the list of pages is
            // at depth two.
            _names.emplace_back();
            if (_names.size() == 2 && _names[0] == "pages")
                Pages.emplace_back();
        }
        void OnName(std::string name) override { _names.back() = std::move(name); }
        void OnObjectEnded() override { _names.pop_back(); }

        void Add(float value)
        {
            if (Entry* entry = GetEntry())
                entry->Numbers[_names.back()].push_back(value);
            else if (_names.size() == 1 && _names[0] == "levels")
                Levels = value;
        }

        /// The page or picture whose members are being read.
        Entry* GetEntry()
        {
            // While "size" of the picture "a/b" is read, the names are "pictures", "a/b", "size":
            // three, and the middle one is the key. Asking for a picture creates its entry.
            if (_names.size() == 2 && _names[0] == "pages")
                return &Pages.back();
            return _names.size() == 3 && _names[0] == "pictures" ? &Pictures[_names[1]] : nullptr;
        }

        std::vector<std::string> _names; ///< of the members that lead to the current value
    };

}

Atlas& Atlas::Current()
{
    static Atlas current;
    return current;
}

void Atlas::Load(const std::filesystem::path& folder)
{
    std::ifstream file(folder / "atlas.json");
    if (!file)
        throw FileNotFoundError("There are no pictures in " + folder.string());
    std::stringstream text;
    text << file.rdbuf();
    AtlasReader index;
    index.Read(text.str());

    // For each page the smallest number of drawn pixels per unit of size among its pictures. One
    // drawn 128 wide for a size of 64 gives 2, another drawn 50 wide for 100 gives 0.5, and the
    // page keeps 0.5.
    std::vector<float> coarsest(index.Pages.size(), std::numeric_limits<float>::max());
    for (const auto& [path, entry] : index.Pictures)
        for (size_t i = 0; i < std::max<size_t>(1, size_t(entry.Get("strips"))); ++i) {
            // A page number beyond the list throws here, before the iterators below are formed
            // from it and before a picture is added.
            float& page = coarsest.at(size_t(entry.Get("page")) + i);
            page = std::min(page, entry.Get("width") / entry.Get("size"));
        }

    std::vector<std::shared_ptr<Texture>> pages;
    for (const auto& page : index.Pages) {
        if (std::filesystem::path(page.File).has_parent_path())
            throw IOError("The page " + page.File + " lies elsewhere");
        // The count of pages made so far is the index of this one, as it is read before the new
        // page is added.
        pages.push_back(std::make_shared<Texture>(Vector2Int { int(page.Get("width")), int(page.Get("height")) },
            Texture::Settings { page.Get("opaque") != 0, int(index.Levels), coarsest[pages.size()] },
            [path = folder / page.File] { return Bitmap::Load(path); }));
    }
    for (const auto& [path, entry] : index.Pictures) {
        auto picture = std::make_shared<Picture>();
        picture->SetPath(path);
        const auto page = pages.begin() + std::ptrdiff_t(entry.Get("page"));
        // A picture in strips takes whole pages that follow each other: 3 strips from page 4 are
        // pages 4, 5 and 6. It gets no area.
        if (const auto strips = std::ptrdiff_t(entry.Get("strips")); strips > 0)
            picture->Strips.assign(page, page + strips);
        else {
            picture->Texture = *page;
            const Vector2 size((*page)->GetSize());
            // The area is in fractions of the page: x = 256 on a page 1024 wide becomes 0.25.
            picture->TextureArea = { entry.Get("x") / size.X, entry.Get("y") / size.Y, entry.Get("width") / size.X,
                entry.Get("height") / size.Y };
        }
        picture->Size = entry.GetVector("size");
        picture->Pivot = entry.GetVector("pivot");
        picture->Borders = { entry.Get("borders", 0), entry.Get("borders", 1), entry.Get("borders", 2),
            entry.Get("borders", 3) };
        Add(picture);
    }
}

void Atlas::Add(const std::shared_ptr<Picture>& picture)
{
    // The first to take a key keeps it, also across several loads. Within one index the pictures
    // come sorted by path, so of two with the same name the one with the lesser path is found by
    // it.
    _pictures.try_emplace(picture->GetName(), picture);
    _pictures.try_emplace(picture->GetPath(), picture);
}

AssetRef<Picture> Atlas::Find(std::string_view name) const
{
    const auto found = _pictures.find(std::string(name));
    return found == _pictures.end() ? nullptr : found->second;
}

std::vector<std::string> Atlas::GetPaths() const
{
    std::vector<std::string> paths;
    // A picture can stand under two keys; only the one that equals its path counts, so that it is
    // not listed twice. The order is that of the hash map.
    for (const auto& [name, picture] : _pictures)
        if (name == picture->GetPath())
            paths.push_back(name);
    return paths;
}

}

/*
 * Reads and writes zip archives through libzip, with a table of names in front. An opened archive
 * stays read-only: its files are listed in _files by their place and unpacked when read, while
 * Write and Delete change only the table. Pack then builds a new archive in memory from both
 * kinds, those with content and those with a place.
 */
#include "engine/platform/ZipArchive.h"

#include "engine/Error.h"

#include <zip.h>

namespace Morvane::Engine {

namespace {

    constexpr zip_uint64_t LargestFile = 64 << 20;

    /// Changes that were not packed are dropped.
    using ZipHandle = std::unique_ptr<zip_t, decltype(&zip_discard)>;

    /// The archive itself, while libzip works on it.
    class ZipSource {
    public:
        // Takes over the caller's share of the source, which the destructor gives back; a copy
        // would give it back twice.
        explicit ZipSource(zip_source_t* source)
            : _source(source)
        {
        }
        ZipSource(const ZipSource&) = delete;
        ~ZipSource() { zip_source_free(_source); }

        ZipHandle Open(int flags)
        {
            zip_error_t error;
            zip_error_init(&error);
            zip_source_keep(_source); // an opened archive takes one share with it
            zip_t* archive = zip_open_from_source(_source, flags, &error);
            if (!archive) {
                // No archive has come to take the extra share, so it is returned here.
                zip_source_free(_source);
                // Copied before zip_error_fini, which may free the text.
                const std::string reason = zip_error_strerror(&error);
                zip_error_fini(&error);
                throw InvalidDataError("The archive can't be opened: " + reason);
            }
            return { archive, &zip_discard };
        }

        // Works for Pack only after zip_close, which is what writes the archive into the source.
        std::string GetBytes()
        {
            zip_stat_t facts;
            if (zip_source_stat(_source, &facts) != 0 || zip_source_open(_source) != 0)
                throw IOError("The archive can't be packed");
            std::string bytes(facts.size, '\0');
            const auto count = zip_source_read(_source, bytes.data(), bytes.size());
            zip_source_close(_source);
            if (count != zip_int64_t(bytes.size()))
                throw IOError("The archive can't be packed");
            return bytes;
        }

    private:
        zip_source_t* _source;
    };

    zip_stat_t GetFacts(zip_t* archive, zip_uint64_t place)
    {
        zip_stat_t facts;
        constexpr zip_uint64_t Needed = ZIP_STAT_NAME | ZIP_STAT_SIZE;
        // libzip marks in valid which facts it knows; the others must not be used.
        if (zip_stat_index(archive, place, 0, &facts) != 0 || (facts.valid & Needed) != Needed)
            throw InvalidDataError("The archive is damaged");
        return facts;
    }

    std::string Unpack(zip_t* archive, zip_uint64_t place)
    {
        const auto facts = GetFacts(archive, place);
        // Checked before the string is made, so that a false size in an archive can't demand any
        // amount of memory.
        if (facts.size > LargestFile)
            throw InvalidDataError("The archive's file " + std::string(facts.name) + " is too large");
        const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> file(zip_fopen_index(archive, place, 0), &zip_fclose);
        std::string content(facts.size, '\0');
        // One byte more is asked for, so that a wrong size or checksum shows.
        char beyond = 0;
        // The first read must fill the whole size. The second must give 0 for the end: 1 means
        // that the file is longer than stated, and -1 that libzip has found an error such as a
        // wrong checksum.
        if (!file || zip_fread(file.get(), content.data(), content.size()) != zip_int64_t(content.size()) ||
            zip_fread(file.get(), &beyond, 1) != 0)
            throw InvalidDataError("The archive's file " + std::string(facts.name) + " is damaged");
        return content;
    }

}

ZipArchive::ZipArchive(std::string bytes)
{
    if (bytes.empty()) // the library would take it for an archive without files
        throw InvalidDataError("The archive is empty");
    // libzip reads from these bytes without copying them, so they need a fixed address for as long
    // as the archive is open. The deleter below holds a share of them and lets go only after the
    // archive is discarded.
    const auto kept = std::make_shared<const std::string>(std::move(bytes));
    ZipSource source(zip_source_buffer_create(kept->data(), kept->size(), 0, nullptr));
    _opened = { source.Open(ZIP_RDONLY | ZIP_CHECKCONS).release(), [kept](zip_t* archive) { zip_discard(archive); } };
    ReadNames();
}

ZipArchive ZipArchive::Open(const std::filesystem::path& file)
{
    ZipArchive archive;
    ZipSource source(zip_source_file_create(file.c_str(), 0, -1, nullptr));
    archive._opened = source.Open(ZIP_RDONLY | ZIP_CHECKCONS);
    archive.ReadNames();
    return archive;
}

void ZipArchive::ReadNames()
{
    for (zip_int64_t i = 0; i < zip_get_num_entries(_opened.get(), 0); ++i)
        _files.Set(GetFacts(_opened.get(), zip_uint64_t(i)).name, { {}, uint64_t(i) });
}

std::vector<std::string> ZipArchive::GetNames() const
{
    std::vector<std::string> names;
    for (const auto& [name, file] : _files)
        names.push_back(name);
    return names;
}

const ZipArchive::File& ZipArchive::Find(std::string_view path) const
{
    if (const auto* file = _files.Find(GetFullPath(path)))
        return *file;
    throw FileNotFoundError("The archive has no file " + std::string(path));
}

uint64_t ZipArchive::GetSize(std::string_view path) const
{
    const auto& file = Find(path);
    // Asks whether there is a place, not which: the first file's place is 0.
    return file.Place ? GetFacts(_opened.get(), *file.Place).size : file.Content.size();
}

std::string ZipArchive::Read(std::string_view path) const { return Read(Find(path)); }

std::string ZipArchive::Read(const File& file) const
{
    return file.Place ? Unpack(_opened.get(), *file.Place) : file.Content;
}

void ZipArchive::Write(std::string_view path, std::string_view content)
{
    // Without a place, the new content hides what the opened archive has under this name.
    _files.Set(GetFullPath(path), { std::string(content), {} });
}

void ZipArchive::Delete(std::string_view path)
{
    // Only for its exception when there is no such file.
    Find(path);
    _files.Remove(GetFullPath(path));
}

std::string ZipArchive::Pack() const
{
    if (_files.IsEmpty()) // the library packs nothing then, but an archive has at least its end
        return "PK\5\6" + std::string(18, '\0');
    ZipSource packed(zip_source_buffer_create(nullptr, 0, 0, nullptr));
    ZipHandle archive = packed.Open(ZIP_CREATE | ZIP_TRUNCATE);
    std::vector<std::string> contents; // until they have been packed
    // libzip keeps pointers to the contents until zip_close. Without the reserve, a growing vector
    // would move the strings, and short ones hold their characters within themselves.
    contents.reserve(_files.GetCount());
    for (const auto& [name, file] : _files) {
        const auto& content = contents.emplace_back(Read(file));
        zip_source_t* source = zip_source_buffer(archive.get(), content.data(), content.size(), 0);
        const auto place = zip_file_add(archive.get(), name.c_str(), source, ZIP_FL_ENC_UTF_8);
        if (place < 0) {
            // Only a successful zip_file_add takes over the source.
            zip_source_free(source);
            throw ArgumentError("An archive can't hold a file named " + name, "name");
        }
        // A fixed day instead of the current time keeps the bytes the same for the same files.
        // 0x21 is month 1, shifted by 5 bits, plus day 1.
        zip_file_set_dostime(archive.get(), zip_uint64_t(place), 0, 0x21, 0); // the first day that it can tell
    }
    if (zip_close(archive.get()) != 0)
        throw IOError("The archive can't be packed");
    // A successful zip_close has already freed the archive, so it must not be discarded as well.
    // After a failure, the handle still does that.
    archive.release();
    return packed.GetBytes();
}

}

#include "engine/platform/ZipArchive.h"

#include "engine/Error.h"

#include <memory>

#include <zip.h>

namespace Morvane::Engine {

namespace {

    constexpr zip_uint64_t LargestContent = 64 << 20;

    /// Changes that were not packed are dropped.
    using ZipHandle = std::unique_ptr<zip_t, decltype(&zip_discard)>;

    /// The archive itself, while libzip works on it.
    class ZipSource {
    public:
        explicit ZipSource(std::string_view bytes)
            : _source(zip_source_buffer_create(bytes.data(), bytes.size(), 0, nullptr))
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
                zip_source_free(_source);
                const std::string reason = zip_error_strerror(&error);
                zip_error_fini(&error);
                throw InvalidDataError("The archive can't be opened: " + reason);
            }
            return { archive, &zip_discard };
        }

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

    std::string Unpack(zip_t* archive, zip_uint64_t index, const zip_stat_t& facts)
    {
        const std::unique_ptr<zip_file_t, decltype(&zip_fclose)> file(zip_fopen_index(archive, index, 0), &zip_fclose);
        std::string content(facts.size, '\0');
        // One byte more is asked for, so that a wrong size or checksum shows.
        char beyond = 0;
        if (!file || zip_fread(file.get(), content.data(), content.size()) != zip_int64_t(content.size()) ||
            zip_fread(file.get(), &beyond, 1) != 0)
            throw InvalidDataError("The archive's file " + std::string(facts.name) + " is damaged");
        return content;
    }

}

ZipArchive::ZipArchive(std::string_view bytes)
{
    if (bytes.empty()) // the library would take it for an archive without files
        throw InvalidDataError("The archive is empty");
    ZipSource source(bytes);
    const ZipHandle archive = source.Open(ZIP_RDONLY | ZIP_CHECKCONS);
    zip_uint64_t left = LargestContent;
    for (zip_int64_t i = 0; i < zip_get_num_entries(archive.get(), 0); ++i) {
        zip_stat_t facts;
        if (zip_stat_index(archive.get(), zip_uint64_t(i), 0, &facts) != 0 || facts.size > left)
            throw InvalidDataError("The archive's content is too large");
        left -= facts.size;
        _files.Set(facts.name, Unpack(archive.get(), zip_uint64_t(i), facts));
    }
}

std::vector<std::string> ZipArchive::GetNames() const
{
    std::vector<std::string> names;
    for (const auto& [name, content] : _files)
        names.push_back(name);
    return names;
}

const std::string& ZipArchive::Read(std::string_view name) const
{
    if (const auto* content = _files.Find(name))
        return *content;
    throw FileNotFoundError("The archive has no file " + std::string(name));
}

void ZipArchive::Write(std::string name, std::string content) { _files.Set(name, std::move(content)); }

void ZipArchive::Delete(std::string_view name)
{
    if (!_files.Remove(name))
        throw FileNotFoundError("The archive has no file " + std::string(name));
}

std::string ZipArchive::Pack() const
{
    if (_files.IsEmpty()) // the library packs nothing then, but an archive has at least its end
        return "PK\5\6" + std::string(18, '\0');
    ZipSource packed({});
    ZipHandle archive = packed.Open(ZIP_CREATE | ZIP_TRUNCATE);
    for (const auto& [name, content] : _files) {
        zip_source_t* file = zip_source_buffer(archive.get(), content.data(), content.size(), 0);
        if (zip_file_add(archive.get(), name.c_str(), file, ZIP_FL_ENC_UTF_8) < 0) {
            zip_source_free(file);
            throw ArgumentError("An archive can't hold a file named " + name, "name");
        }
    }
    if (zip_close(archive.get()) != 0)
        throw IOError("The archive can't be packed");
    archive.release();
    return packed.GetBytes();
}

}

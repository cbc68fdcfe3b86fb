/*
 * Turns an image into QOI bytes in a single pass, row by row. The constructor does all the work:
 * header, pixels, end mark. Add extends a run, points to a pixel seen before or leaves it to
 * AddNew, and it keeps _last, _seen and _run as a reader will rebuild them. Take then moves the
 * bytes out, so it is good for one call.
 */
#include "Qoi.h"

#include <utility>

namespace Morvane::Tools {

namespace {

    /// Each pixel is told by what came before it. See qoiformat.org.
    class QoiEncoder {
    public:
        explicit QoiEncoder(const Image& image)
        {
            _bytes = { 'q', 'o', 'i', 'f' };
            AddNumber(uint32_t(image.GetWidth()));
            AddNumber(uint32_t(image.GetHeight()));
            // In an opaque image no pixel needs an Rgba chunk, because _last already starts with
            // alpha 255.
            _bytes.insert(_bytes.end(), { uint8_t(image.IsOpaque() ? 3 : 4), 0 });
            for (int y = 0; y < image.GetHeight(); ++y)
                for (int x = 0; x < image.GetWidth(); ++x)
                    Add(image.At(x, y));
            // The image may end within a run, and those pixels are not in the bytes yet.
            EndRun();
            _bytes.insert(_bytes.end(), { 0, 0, 0, 0, 0, 0, 0, 1 });
        }

        std::vector<uint8_t> Take() { return std::move(_bytes); }

    private:
        enum Tag : uint8_t { Index = 0x00, Difference = 0x40, Luma = 0x80, Run = 0xc0, Rgb = 0xfe, Rgba = 0xff };

        void AddNumber(uint32_t number)
        {
            for (int shift = 24; shift >= 0; shift -= 8)
                _bytes.push_back(uint8_t(number >> shift));
        }

        void Add(const Image::Pixel& pixel)
        {
            // A run is stored as its length less one. 62 gives 0xfd; 63 and 64 would give 0xfe and
            // 0xff, which are Rgb and Rgba.
            constexpr int LongestRun = 62;
            if (pixel == _last) {
                if (++_run == LongestRun)
                    EndRun();
                return;
            }
            EndRun();
            // The slots start as zeros, so the pixel 0, 0, 0, 0 is found in slot 0 even when it
            // comes for the first time.
            Image::Pixel& seen = _seen[(pixel[0] * 3 + pixel[1] * 5 + pixel[2] * 7 + pixel[3] * 11) % _seen.size()];
            if (seen == pixel)
                _bytes.push_back(uint8_t(Index | (&seen - _seen.data())));
            else
                AddNew(pixel);
            // Only now, since AddNew measures against the pixel before this one.
            seen = _last = pixel;
        }

        void AddNew(const Image::Pixel& pixel)
        {
            // No other chunk for a new colour carries alpha, so a reader keeps the last one there.
            if (pixel[3] != _last[3]) {
                _bytes.insert(_bytes.end(), { Rgba, pixel[0], pixel[1], pixel[2], pixel[3] });
                return;
            }
            // Differences wrap around at 256: from 255 to 0 is a step of 1, which still fits the
            // shortest chunk.
            const int red = int8_t(pixel[0] - _last[0]);
            const int green = int8_t(pixel[1] - _last[1]);
            const int blue = int8_t(pixel[2] - _last[2]);
            // The upper end is excluded, as in a signed number. Steps of 12, 10 and 9 are too
            // large for Difference, but fit Luma: green gives 0x80 | 42 = 0xaa, and red and blue,
            // as 2 and -1 from green, give 0xa7.
            const auto fits = [](int value, int range) { return value >= -range && value < range; };
            if (fits(red, 2) && fits(green, 2) && fits(blue, 2))
                _bytes.push_back(uint8_t(Difference | (red + 2) << 4 | (green + 2) << 2 | (blue + 2)));
            else if (fits(green, 32) && fits(red - green, 8) && fits(blue - green, 8))
                _bytes.insert(_bytes.end(),
                    { uint8_t(Luma | (green + 32)), uint8_t((red - green + 8) << 4 | (blue - green + 8)) });
            else
                _bytes.insert(_bytes.end(), { Rgb, pixel[0], pixel[1], pixel[2] });
        }

        void EndRun()
        {
            if (_run > 0)
                _bytes.push_back(uint8_t(Run | (_run - 1)));
            _run = 0;
        }

        std::vector<uint8_t> _bytes;
        std::array<Image::Pixel, 64> _seen {};
        Image::Pixel _last { 0, 0, 0, 255 };
        int _run = 0;
    };

}

std::vector<uint8_t> EncodeQoi(const Image& image) { return QoiEncoder(image).Take(); }

}

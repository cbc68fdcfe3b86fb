/*
 * Basic units and a small filter for sound code that works on mono sample lists at one fixed rate.
 */
#pragma once

#include <array>
#include <cmath>
#include <cstddef>
#include <numbers>
#include <vector>

namespace Morvane::Tools {

constexpr double rate = 48000;
constexpr double pi = std::numbers::pi;

using Samples = std::vector<double>;

// 20 dB is a factor of 10, and -6 dB is about a half.
inline double Gain(double decibels) { return std::pow(10, decibels / 20); }
inline double Hertz(double pitch) { return 440 * std::exp2((pitch - 69) / 12); }

size_t SampleAt(double seconds);

/// Second-order filter.
struct Filter {
    std::array<double, 3> In;
    std::array<double, 2> Back;
    double First = 0, Second = 0;

    // First and Second carry state from sample to sample, so each signal needs a filter of its
    // own.
    double operator()(double x)
    {
        const double y = In[0] * x + First;
        First = In[1] * x - Back[0] * y + Second;
        Second = In[2] * x - Back[1] * y;
        return y;
    }
};

enum class Pass { Low, High, Band };

Filter MakeFilter(Pass pass, double hertz, double sharpness = 0.7);

}

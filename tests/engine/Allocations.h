// Counts the allocations of the whole program, for those that must do without. Needs Allocations.cpp in the program;
// a sanitised program has an allocator of its own, which can't be counted.
#pragma once

#include <cstddef>

std::size_t AllocationCount();

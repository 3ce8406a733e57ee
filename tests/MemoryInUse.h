#pragma once

#include <cstddef>

#include <malloc.h>

/// Only defined in sanitizer builds, otherwise null.
extern "C" [[gnu::weak]] size_t __sanitizer_get_current_allocated_bytes();

/// The heap memory that the program has allocated and not freed, in bytes.
inline size_t MemoryInUse()
{
    return __sanitizer_get_current_allocated_bytes ? __sanitizer_get_current_allocated_bytes()
                                                   : mallinfo2().uordblks;
}

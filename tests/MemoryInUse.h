#pragma once

#include <cstddef>

#include <malloc.h>

/// There when the program is built with address or thread checking.
extern "C" [[gnu::weak]] size_t __sanitizer_get_current_allocated_bytes();

/// Bytes that the program has asked for and not given back.
inline size_t MemoryInUse()
{
    return __sanitizer_get_current_allocated_bytes ? __sanitizer_get_current_allocated_bytes()
                                                   : mallinfo2().uordblks;
}

#include "data/loading/ConfigData.h"

#include <cstdint>

/// A copy on the device may hold anything. It is read or refused, and what was read can be stored again.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t *bytes, size_t size)
{
    std::string stored;
    try {
        const auto data = ConfigData::FromStoredText({reinterpret_cast<const char *>(bytes), size});
        if (!data)
            return 0;
        stored = data->ToStoredText();
    } catch (const JsonError &) {
        return 0;
    }
    if (!ConfigData::FromStoredText(stored))
        __builtin_trap();
    return 0;
}

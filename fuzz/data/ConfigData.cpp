#include "data/loading/ConfigData.h"

#include <cstdint>

/// Fuzzes the game data saved on the device. Any input must either be rejected with JsonError or be read into
/// data that can be saved and read again.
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

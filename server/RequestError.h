#pragma once

#include <optional>

#include "messages/ErrorType.h"

/// The reason why a request was rejected, or `std::nullopt` if it was carried out. `InventoryMismatch` means
/// that the client's items are out of sync with the server's.
using RequestError = std::optional<ErrorType>;

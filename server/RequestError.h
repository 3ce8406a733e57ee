#pragma once

#include <optional>

#include "messages/ErrorType.h"

/// Why a request cannot be carried out; nothing for one that was. `InventoryMismatch` is no mere refusal: the
/// client's copy has drifted.
using RequestError = std::optional<ErrorType>;

#pragma once

/// What the server's messages about enchantment scrolls set off.
void RegisterEnchantmentRows();

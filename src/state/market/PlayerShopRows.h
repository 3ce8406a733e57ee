#pragma once

/// What the server tells of players' shops.
void RegisterPlayerShopRows();

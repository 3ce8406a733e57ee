#include "state/player/PlayerRows.h"

#include "state/inventory/InventoryRows.h"
#include "state/items/EnchantmentRows.h"
#include "state/items/ItemUseRows.h"
#include "state/loadouts/LoadoutRows.h"
#include "state/skilling/SymbolJewelleryRow.h"
#include "state/skilling/TaskRows.h"

void RegisterPlayerRows()
{
    RegisterInventoryRows();
    RegisterItemUseRows();
    RegisterEnchantmentRows();
    RegisterLoadoutRows();
    RegisterTaskRows();
    RegisterSymbolJewelleryRow();
}

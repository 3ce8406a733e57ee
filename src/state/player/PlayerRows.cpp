#include "state/player/PlayerRows.h"

#include "state/player/EnchantmentRows.h"
#include "state/player/InventoryRows.h"
#include "state/player/ItemUseRows.h"
#include "state/player/LoadoutRows.h"
#include "state/player/SymbolJewelleryRow.h"
#include "state/player/TaskRows.h"

void RegisterPlayerRows()
{
    RegisterInventoryRows();
    RegisterItemUseRows();
    RegisterEnchantmentRows();
    RegisterLoadoutRows();
    RegisterTaskRows();
    RegisterSymbolJewelleryRow();
}

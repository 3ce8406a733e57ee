#include "state/combat/BossKeyManager.h"

#include <algorithm>

#include "data/items/ItemDatabase.h"
#include "messages/AccountMessages.h"

bool BossKeyManager::ItemIsBossKey(int itemId)
{
    return std::ranges::count(ItemDatabase::BOSS_KEY_ITEM_IDS, itemId) > 0;
}

void BossKeyManager::Setup(const LoginDataMessage &snapshot)
{
    if (snapshot.UsedBossKey > 0)
        PreviouslyUsedKeyItemId = snapshot.UsedBossKey;
    if (snapshot.KronosAttackStyleWeakness != AttackStyle::None)
        KronosAttackStyleWeakness = snapshot.KronosAttackStyleWeakness;
}

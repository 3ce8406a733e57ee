#include "state/combat/BossKeyManager.h"

#include <algorithm>

#include "data/items/ItemDatabase.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/LocalizationManager.h"
#include "messages/ItemMessages.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/player/PlayerData.h"
#include "ui/popups/Popups.h"

BossKeyManager::BossKeyManager()
{
    Subscribe(NetworkEvents::OnUsedBossKey, [this](const auto &message) { OnUsedBossKey(message); });
}

bool BossKeyManager::ItemIsBossKey(int itemId)
{
    return std::ranges::count(ItemDatabase::BOSS_KEY_ITEM_IDS, itemId) > 0;
}

const JobTask *BossKeyManager::FindUnlockedBoss()
{
    const int key = Instance().PreviouslyUsedKeyItemId;
    return key > 0 ? TaskDatabase::FindTaskIf(TaskType::Combat,
                                              [&](const JobTask &boss) { return boss.ItemIdRequired == key; })
                   : nullptr;
}

bool BossKeyManager::IsLocked(const JobTask &boss) const
{
    return boss.ItemIdRequired > 0 && boss.ItemIdRequired != PreviouslyUsedKeyItemId;
}

void BossKeyManager::ConfirmKeyUse(const JobTask &boss)
{
    // Does nothing while the server has not responded to an earlier request to use this boss's key. Otherwise
    // the player could use up two keys for one fight.
    if (Requests::ShowLoadingIfUnanswered<UseBossKeyMessage>(
            [&boss](auto &unanswered) { return unanswered.ItemId == boss.ItemIdRequired; }))
        return;
    const auto &key = ItemDatabase::GetItem(boss.ItemIdRequired);
    const auto useKey = [&boss, &key] {
        if (PlayerData::Instance().Inventory.HasEnoughOfItem(key, 1, false, true))
            Instance().RequestKeyUse(boss);
        else
            Popups::ShowError("missing_key_info", {key});
    };
    if (const auto *unlockedBoss = FindUnlockedBoss())
        Popups::Ask("enter_another_boss_fight_confirmation",
                    {key, LocalizationManager::GetLocalizedValue(unlockedBoss->Name)}, useKey,
                    {.actionKey = "fight"});
    else
        Popups::Ask("enter_boss_fight_confirmation", {key}, useKey, {.actionKey = "fight"});
}

void BossKeyManager::RequestKeyUse(const JobTask &boss)
{
    requestedBoss = &boss;
    NetworkClient::SendAndWait(UseBossKeyMessage{.ItemId = boss.ItemIdRequired});
}

void BossKeyManager::LockBoss(const JobTask &boss)
{
    if (boss.ItemIdRequired <= 0 || IsLocked(boss))
        return;
    PreviouslyUsedKeyItemId = -1;
    KronosAttackStyleWeakness = AttackStyle::None;
}

void BossKeyManager::OnUsedBossKey(const UseBossKeyMessage &message)
{
    if (!requestedBoss || requestedBoss->ItemIdRequired != message.ItemId)
        return;
    const auto &boss = *std::exchange(requestedBoss, nullptr);
    Popups::HideLoading();
    PreviouslyUsedKeyItemId = message.ItemId;
    KronosAttackStyleWeakness = message.NpcAttackStyleWeakness;
    OnBossUnlocked(boss);
}

void BossKeyManager::Setup(const LoginDataMessage &snapshot)
{
    if (snapshot.UsedBossKey > 0)
        PreviouslyUsedKeyItemId = snapshot.UsedBossKey;
    if (snapshot.KronosAttackStyleWeakness != AttackStyle::None)
        KronosAttackStyleWeakness = snapshot.KronosAttackStyleWeakness;
}

/*
 * Shows the name, health and damage of one fighter, and the effects of each enemy attack on that
 * fighter. The entry stores only the player id and looks up the fighter in ClanBossFightManager at
 * each refresh, so it holds no copy that could become outdated. The attack message supplies just
 * the damage splat and the eaten food.
 */
#include "screens/clanevents/bosses/ClanBossFightPlayerEntry.h"

#include "data/items/ItemDatabase.h"
#include "engine/LocalizationManager.h"
#include "screens/party/CombatGroupMemberPopup.h"
#include "state/clanevents/ClanBossFightManager.h"

using LocalizationManager::GetLocalizedValue;

ClanBossFightPlayerEntry::ClanBossFightPlayerEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(info.OnClick, [this] { CombatGroupMemberPopup::LoadAndOpen(name.Text()); });
    WhileActive(ClanBossFightManager::OnEnemyAttack,
                std::bind_front(&ClanBossFightPlayerEntry::OnEnemyAttack, this));
    KeepFresh([this] { Refresh(); }, ClanBossFightManager::OnProgress);
}

void ClanBossFightPlayerEntry::Setup(std::uint8_t playerId)
{
    this->playerId = playerId;
    Refresh();
}

void ClanBossFightPlayerEntry::Refresh()
{
    const auto *fighter = ClanBossFightManager::Instance().Fighters().Find(playerId);
    // If the manager does not know the id, the entry keeps its previous contents.
    if (!fighter)
        return;
    name.SetText(fighter->Username);
    damage.SetMarkup(GetLocalizedValue("damage") + LocalizationManager::Colon() + "<color=#218C74>" +
                     std::to_string(fighter->DamageDealt) + "</color>/<color=#B33939>" +
                     std::to_string(fighter->DamageTaken) + "</color>");
    // The cast avoids integer division, and the lower bound of 1 avoids a division by zero: 30 of
    // 120 gives 0.25.
    health.SetValue(double(fighter->CurrentHealth) / std::max(1, fighter->MaxHealth), 0.5);
    health.SetText(std::to_string(fighter->CurrentHealth) + "/" + std::to_string(fighter->MaxHealth));
    dead.SetVisible(fighter->IsDead);
}

void ClanBossFightPlayerEntry::OnEnemyAttack(const ClanBossEnemyAttackedPlayersMessage &message)
{
    const auto *hit = message.PlayerDamagesByIndex.Find(playerId);
    // A player who is not listed in the message gets neither a splat nor food.
    if (!hit)
        return;
    damageSplat.ApplyDamage(hit->DamageTaken, 1);
    // An id of 0 or less shows no food, even if the lookup finds an item.
    if (const auto *eaten = ItemDatabase::FindItem(hit->ConsumedFoodItemId);
        eaten && hit->ConsumedFoodItemId > 0)
        food.DisplayFoodImage(*eaten);
}

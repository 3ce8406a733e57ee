#include "screens/clanevents/events/MinigameManagerCombatEvents.h"

#include "data/clanevents/ClanEventRules.h"
#include "data/skilling/JobTask.h"
#include "engine/LocalizationManager.h"
#include "screens/clanevents/events/ParticipantNames.h"
#include "state/clanevents/ClanEventFight.h"

MinigameManagerCombatEvents::MinigameManagerCombatEvents(ViewModel *parent) : ViewModel(parent)
{
    KeepFresh([this] { ShowParticipants(); }, MinigameManager::OnParticipantsChanged);
    KeepFresh([this] { ShowHealth(); }, MinigameManager::OnParticipantsChanged, MinigameManager::OnProgress);
    WhileActive(ClanEventFight::OnDrop, [this] { Q_EMIT itemDropped(); });
}

void MinigameManagerCombatEvents::ShowParticipants()
{
    const bool isForLoot =
        MinigameManager::Instance().CurrentMinigame->EventType == ClanEventType::CombatBigLootDaily;
    players.Fill(isForLoot ? std::vector<std::string>() : ParticipantNames());
    lootPlayers.Fill(isForLoot ? ParticipantNames() : std::vector<std::string>());
}

void MinigameManagerCombatEvents::ShowHealth()
{
    const auto *task = ClanEventRules::FindEnemy();
    enemy.SetText(task ? LocalizationManager::GetLocalizedValue(task->Name) : "");
    enemy.SetIcon(task ? "Combat/" + task->Name : "");
    const auto &fight = ClanEventFight::Instance();
    const int maxHealth = fight.EnemyMaxHealth();
    health.SetText(std::to_string(fight.EnemyHealth()) + "/" + std::to_string(maxHealth));
    health.SetValue(maxHealth > 0 ? std::max(0.0, double(fight.EnemyHealth()) / maxHealth) : 0);
}

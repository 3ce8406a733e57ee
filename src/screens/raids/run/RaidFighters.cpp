#include "screens/raids/run/RaidFighters.h"

#include "engine/CycleProgress.h"
#include "engine/LocalizationManager.h"
#include "screens/raids/popups/EnemySimpleStatsPopup.h"
#include "state/raids/RaidManager.h"
#include "ui/popups/OpenPopup.h"

using LocalizationManager::GetLocalizedValue;

RaidFighterEntry::RaidFighterEntry(ViewModel *parent) : ViewModel(parent)
{
    for (int i = 0; i < 2; ++i)
        damageSplats.Add().SetActive(false);
}

void RaidFighterEntry::ShowHit(int damage)
{
    constexpr double displayTime = 1;
    for (auto &splat : damageSplats)
        if (!splat.IsActive())
            return splat.ApplyDamage(damage, displayTime);
}

void RaidFighterEntry::ShowHealth(int current, int maximum)
{
    health = current;
    healthBar.SetValue(maximum > 0 ? double(current) / maximum : 0, 0.25);
    healthBar.SetText(GetLocalizedValue("health_min_max", std::to_string(current), std::to_string(maximum)));
}

void RaidFighterEntry::MoveBar(double lastAttack, double interval)
{
    attackBar.SetValue(health > 0 ? CycleProgress(lastAttack, interval) : 0);
}

RaidPlayerEntry::RaidPlayerEntry(ViewModel *parent) : RaidFighterEntry(parent)
{
    const auto isThisPlayer = [this](const RaidPlayer &other) { return &other == player.get(); };
    WhileActive(RaidPlayer::OnTakeDamage, [=, this](const RaidPlayer &victim, int damage) {
        if (isThisPlayer(victim))
            ShowHit(damage);
    });
    KeepFresh([this] { Refresh(); }, RaidPlayer::OnTakeDamage, RaidPlayer::OnHealthAdded,
              RaidPlayer::OnEquipItem, RaidPlayer::OnUnequipItem);
}

void RaidPlayerEntry::Setup(const RunningRaid::Member &player)
{
    this->player = player;
    ownEntry.SetVisible(player->IsLocalPlayer());
    Refresh();
}

void RaidPlayerEntry::Refresh()
{
    if (!player)
        return;
    name.SetText(player->Username);
    ShowHealth(player->Health, player->MaxHealth);
    equipment.Show(*player);
}

RaidEnemyEntry::RaidEnemyEntry(ViewModel *parent) : RaidFighterEntry(parent)
{
    WhileActive(stats.OnClick, [this] {
        if (const auto *raid = RaidManager::Instance().Running(); raid && task)
            Popups::Open<EnemySimpleStatsPopup>(
                *task, raid->Nodes.GetEnemyOffensiveStatsBoostPercentage(raid->LevelInfo));
    });
}

void RaidEnemyEntry::Setup(const RaidEnemy &enemy)
{
    task = enemy.Task;
    name.SetText(GetLocalizedValue(task->Name));
    icon.SetIcon("Combat/" + task->Name);
    ShowHealth(enemy.Health, task->EnemyHealth);
}

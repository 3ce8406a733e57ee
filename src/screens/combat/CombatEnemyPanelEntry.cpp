#include "screens/combat/CombatEnemyPanelEntry.h"

#include "base/NumberFormat.h"
#include "engine/LocalizationManager.h"
#include "screens/combat/AttackBar.h"
#include "screens/combat/MonsterTexts.h"
#include "state/combat/FightManager.h"
#include "ui/motion/TweeningGlobals.h"

using LocalizationManager::GetLocalizedValue;

CombatEnemyPanelEntry::CombatEnemyPanelEntry(ViewModel *parent) : ViewModel(parent)
{
    for (int i = 0; i < 3; ++i)
        damageSplats.Add().SetActive(false);
    respawn.SetVisible(false);
    attackSpeed.SetIcon("stopwatch");
    WhileActive(loot.OnClick, [this] {
        if (monster)
            MonsterTexts::ShowLoot(*monster);
    });
    KeepFresh([this] { UpdateValues(); });
    Every(AttackBarUpdateSeconds, [this] { MoveBar(); });
}

void CombatEnemyPanelEntry::Setup(const JobTask &monster, AttackStyle npcAttackStyleWeakness)
{
    this->monster = monster;
    weakStyle = npcAttackStyleWeakness;
    icon.SetIcon("Combat/" + monster.Name);
    MonsterTexts::ShowLevels(monster, {&rigour, &strength, &defence, &health, &archery, &magic});
    healthBar.SetValue(1);
    currentHealth = monster.EnemyHealth;
    HandleRespawn();
    UpdateValues();
}

void CombatEnemyPanelEntry::OverrideNpcWeakness(AttackStyle style)
{
    if (style == AttackStyle::None)
        return;
    weakStyle = style;
    weakness.SetText(MonsterTexts::DescribeWeakness(weakStyle));
}

void CombatEnemyPanelEntry::SetHealth(int health)
{
    currentHealth = health;
    healthBar.SetValue(MaxHealth() > 0 ? std::clamp(double(health) / MaxHealth(), 0.0, 1.0) : 0, 0.5);
    healthBar.SetText(
        GetLocalizedValue("health_min_max", std::to_string(health), std::to_string(MaxHealth())));
}

void CombatEnemyPanelEntry::ShowHit(int damage)
{
    for (auto &splat : damageSplats)
        if (!splat.IsActive())
            return splat.ApplyDamage(damage);
}

void CombatEnemyPanelEntry::ApplyDamageDirect(int damage)
{
    ShowHit(damage);
    SetHealth(currentHealth - damage);
}

void CombatEnemyPanelEntry::DoAttackAnimation()
{
    attackBar.SetValue(0);
    CancelPreviousAndStart(Lunge());
}

Routine<> CombatEnemyPanelEntry::Lunge()
{
    return TweeningGlobals::MoveThereAndBack(icon, 0.1, {-40, 0});
}

void CombatEnemyPanelEntry::HandleDeath(double secondsUntilRespawn)
{
    active = false;
    respawnsAt = Clock::Now() + secondsUntilRespawn;
    icon.SetAlpha(0.3, 0.25);
    respawn.SetVisible(secondsUntilRespawn > 0);
    ResetHealth();
    MoveBar();
}

void CombatEnemyPanelEntry::HandleRespawn()
{
    active = true;
    respawnsAt = 0;
    icon.SetAlpha(1, 0.25);
    respawn.SetVisible(false);
}

void CombatEnemyPanelEntry::UpdateValues()
{
    if (!monster)
        return;
    name.SetText(GetLocalizedValue(monster->Name));
    weakness.SetText(MonsterTexts::DescribeWeakness(weakStyle));
    attackSpeed.SetText(MonsterTexts::DescribeAttackSpeed(*monster));
    attackSpeed.SetValue(monster->EnemyAttackInterval / 1000.0);
    SetHealth(currentHealth);
}

void CombatEnemyPanelEntry::MoveBar()
{
    const auto &timers = FightManager::Instance().Timers;
    const auto *fought = timers.ActiveTask(); // may be another monster than the one in this lobby
    const bool fights =
        active && monster && monster->EnemyAttackInterval > 0 && fought && fought->Name == monster->Name;
    attackBar.SetValue(
        fights ? std::min(1.0, timers.CurrentEnemyAttackTimer() * 1000 / monster->EnemyAttackInterval) : 0);
    if (monster && respawnsAt > 0)
        respawn.SetText(
            GetLocalizedValue("enemy_respawn", GetLocalizedValue(monster->Name),
                              NumberFormat::Grouped(std::max(0.0, respawnsAt - Clock::Now()), 1)));
}

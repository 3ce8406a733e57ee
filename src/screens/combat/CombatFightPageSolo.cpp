#include "screens/combat/CombatFightPageSolo.h"

#include "state/combat/FightManager.h"

CombatFightPageSolo::CombatFightPageSolo(Screen *above) : CombatFightPage(above)
{
    WhileActive(FightManager::OnMeal, [this] { PlayAt(player.healthBar, ParticleEffectType::Heal, 1); });
    WhileActive(FightManager::OnPlayerAttack, [this](const PlayerHitsEnemyMessage &hit) {
        if (hit.Health <= 0)
            PlayAt(player.body, ParticleEffectType::MagicEnchant, 1);
    });
}

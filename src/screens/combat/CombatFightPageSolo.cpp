#include "screens/combat/CombatFightPageSolo.h"

#include "screens/tutorial/FTUEPopup.h"
#include "state/combat/FightManager.h"
#include "ui/navigation/TutorialState.h"

CombatFightPageSolo::CombatFightPageSolo(ViewModel *parent) : CombatFightPage(parent)
{
    WhileActive(FightManager::OnPlayerAte,
                [this] { PlayEffectAt(player.healthBar, ParticleEffectType::Heal, 1); });
    WhileActive(FightManager::OnPlayerAttack, [this](const PlayerHitsEnemyMessage &hit) {
        if (hit.Health <= 0)
            PlayEffectAt(player.body, ParticleEffectType::MagicEnchant, 1);
    });
    WhileActive(FightManager::OnBegin, [this] {
        if (!TutorialState::IsCompleted())
            BeginTutorialFight();
    });
    WhileActive(TutorialState::OnFTUEProgressed, [this] { EndTutorialFight(); });
}

void CombatFightPageSolo::OnHidden()
{
    EndTutorialFight();
    CombatFightPage::OnHidden();
}

/// Highlights the player and the monster. Hides the tutorial's guide until the monster is dead, because there
/// is nothing to click.
void CombatFightPageSolo::BeginTutorialFight()
{
    playerHighlight.Activate();
    enemyHighlight.Activate();
    auto &guide = *PopupManager::Instance().GetPopup<FTUEPopup>();
    guide.HideCharacter();
    guide.HideSpeechBubble();
}

void CombatFightPageSolo::EndTutorialFight()
{
    playerHighlight.Clear();
    enemyHighlight.Clear();
}

#include <cmath>

#include "data/combat/NPCCombatCalc.h"
#include "data/combat/PlayerCombatCalc.h"

namespace
{
struct Levels {
    int Rigour, Strength, Defence, Health, Archery, Magic;
};

int Combine(const Levels &levels)
{
    return int(std::floor(float(levels.Rigour + levels.Strength + 13) * 0.25f +
                          float(levels.Defence + levels.Health) * 0.5f +
                          float(levels.Archery + levels.Magic) * 0.25f));
}
} // namespace

int PlayerCombatCalc::CalculateCombatLevel(const PlayerFacts &player)
{
    return Combine({player.GetLevel(Skill::Rigour), player.GetLevel(Skill::Strength),
                    player.GetLevel(Skill::Defence), player.GetLevel(Skill::Health),
                    player.GetLevel(Skill::Archery), player.GetLevel(Skill::Magic)});
}

int NPCCombatCalc::CalculateCombatLevel(const JobTask &task)
{
    return Combine({task.EnemyRigourLevel, task.EnemyStrengthLevel, task.EnemyDefenceLevel, task.EnemyHealth,
                    task.EnemyArcheryLevel, task.EnemyMagicLevel});
}

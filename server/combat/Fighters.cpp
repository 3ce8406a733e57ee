#include "server/combat/Fighters.h"

#include "data/combat/CombatCalc.h"
#include "messages/CombatMessages.h"

CombatTeamPlayer Describe(const Player &player)
{
    return {.Username = player.Username,
            .CurrentHealth = player.CurrentHealth(),
            .MaxHealth = player.GetLevel(Skill::Health),
            .EquippedItems = player.GetEquippedItemIds(),
            .AttackIntervalMS = CombatCalc::GetPlayerAttackIntervalMS(player)};
}

void AddFighterProfileHandlers(GameServer &gameServer, Players &players)
{
    gameServer.Handle<RequestCombatGroupMemberProfileMessage>([&](auto &session, const auto &request) {
        const auto *player = players.Find(request.MemberUsername);
        if (!player)
            return gameServer.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
        ReceiveCombatGroupMemberProfileMessage profile{.MemberUsername = player->Username,
                                                       .EquippedItems = player->GetEquippedItemIds()};
        for (const auto skill :
             {Skill::Health, Skill::Rigour, Skill::Strength, Skill::Defence, Skill::Archery, Skill::Magic})
            profile.CombatSkillLevels.Add(skill, player->GetLevel(skill));
        gameServer.Send(session, profile);
    });
}

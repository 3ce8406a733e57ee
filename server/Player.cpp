#include "server/Player.h"

#include "base/Record.h"

MESSAGE_RECORD(Player, Username, Email, PasswordHash, CustomId, Created, IsVerified, GameMode, TutorialStage,
               Experiences, Gold, Inventory, Equipment, Settings, LastSeen)

Player NewPlayer(std::string username)
{
    Player player{.Username = std::move(username)};
    for (const auto &skill : MembersOf<Skill>().All())
        if (Skill(skill.value) != Skill::None)
            player.Experiences.Add(Skill(skill.value), 0);
    for (const auto &setting : MembersOf<PlayerToggleableSetting>().All())
        player.Settings.Add(PlayerToggleableSetting(setting.value), false);
    return player;
}

LoginDataMessage Snapshot(const Player &player)
{
    LoginDataMessage snapshot;
    snapshot.Username = player.Username;
    snapshot.IsVerified = player.IsVerified;
    snapshot.GameMode = player.GameMode;
    snapshot.TutorialStage = player.TutorialStage;
    snapshot.SkillExperiencesJson = WriteRecord(player.Experiences);
    snapshot.Gold = double(player.Gold);
    snapshot.InventoryJson = WriteRecord(player.Inventory);
    snapshot.EquipmentJson = WriteRecord(player.Equipment);
    snapshot.SerializedPlayerToggleableSettings = WriteRecord(player.Settings);
    snapshot.SerializedItemEnchantments = "{}";
    snapshot.GuildHouseId = -1;
    return snapshot;
}

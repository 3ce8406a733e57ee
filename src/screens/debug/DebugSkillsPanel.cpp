/*
 * Fills one row per skill and applies a new level to the local player data as well as sending it
 * to the server. A row starts with the current level and checks the entered one before anything
 * changes.
 */
#include "screens/debug/DebugSkillsPanel.h"

#include "data/pets/PetDatabase.h"
#include "data/settings/SettingsDatabase.h"
#include "data/skilling/SkillManager.h"
#include "messages/DebugMessages.h"
#include "session/NetworkClient.h"
#include "state/pets/PetManager.h"
#include "state/player/PlayerData.h"

DebugSkillEntry::DebugSkillEntry(ViewModel *parent) : ViewModel(parent)
{
    WhileActive(setLevel.OnClick, [this] { OnSetLevelButtonPressed(); });
}

void DebugSkillEntry::Setup(Skill skill)
{
    this->skill = skill;
    name.SetText(EnumName(skill));
    name.SetIcon(SkillManager::GetIconName(skill));
    level.Set(PlayerData::Instance().Skills.GetLevel(skill));
}

void DebugSkillEntry::OnSetLevelButtonPressed() const
{
    const int next = level.Value();
    // Levels outside 1 to the maximum are ignored without a message.
    if (next < 1 || next > SettingsDatabase::SharedSettings().MaxSkillLevel)
        return;
    NetworkClient::SendData(DebugSetLevelMessage{.Skill = skill, .Level = next});
    auto &player = PlayerData::Instance();
    player.Skills.SetLevel(skill, next);
    // Runs after `SetLevel`, so that the maximum health can reflect the new level.
    if (skill == Skill::Health)
        player.SetCurrentHealth(player.MaxHealth());
    // Adds to the pet's experience instead of replacing it: if the level needs 1,000, each press
    // adds 200.
    if (PetDatabase::PetItemIds.Contains(skill))
        PetManager::Instance().AddExperience(skill, SkillManager::GetExperienceForLevel(next) * 0.2);
}

void DebugSkillsPanel::Setup()
{
    std::vector<Skill> all;
    for (const auto &member : MembersOf<Skill>().All())
        if (const auto skill = Skill(member.value); skill != Skill::None)
            all.push_back(skill);
    skills.Fill(all);
}

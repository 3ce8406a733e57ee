#include "state/clanevents/Minigame.h"

#include "base/NumericExtensions.h"
#include "data/skilling/SkillManager.h"
#include "engine/Clock.h"
#include "messages/PayloadRecords.h"

namespace
{
template<class Key>
MinigameParticipant *FindIn(std::vector<MinigameParticipant> &all,
                            const std::unordered_map<Key, size_t> &places, const Key &key)
{
    const auto place = places.find(key);
    return place == places.end() ? nullptr : &all[place->second];
}
} // namespace

bool Minigame::IsCombatEvent() const
{
    return SkillManager::IsCombatSkill(Skill);
}

MinigameParticipant *MinigameParticipants::Find(const std::string &username)
{
    return FindIn(all, byName, username);
}

MinigameParticipant *MinigameParticipants::FindByIndex(std::uint8_t index)
{
    return FindIn(all, byIndex, index);
}

void MinigameParticipants::Add(const NetworkMinigamePlayer &player)
{
    MinigameParticipant added{.Username = player.Username,
                              .Index = std::uint8_t(all.size()),
                              .SkillLevel = player.SkillLevel,
                              .AttackPower = player.AttackPower,
                              .EventProgress = player.CurrentProgress,
                              .AttackedAt = Clock::Now()};
    if (auto *old = Find(player.Username)) {
        *old = std::move(added);
        return FillIndexes();
    }
    byName.emplace(added.Username, all.size());
    byIndex.emplace(added.Index, all.size());
    all.push_back(std::move(added));
}

void MinigameParticipants::Remove(const std::string &username)
{
    std::erase_if(all, [&](const MinigameParticipant &one) { return one.Username == username; });
    FillIndexes();
}

void MinigameParticipants::Rename(const std::string &before, const std::string &now)
{
    if (auto *participant = Find(before)) {
        participant->Username = now;
        FillIndexes();
    }
}

void MinigameParticipants::Clear()
{
    all.clear();
    FillIndexes();
}

void MinigameParticipants::CountAttack()
{
    for (auto &one : all) {
        one.EventProgress = NumericExtensions::ToInt(double(one.EventProgress) + one.AttackPower);
        one.AttackedAt = Clock::Now();
    }
}

void MinigameParticipants::FillIndexes()
{
    byName.clear();
    byIndex.clear();
    for (size_t i = 0; i < all.size(); ++i) {
        byName.emplace(all[i].Username, i);
        byIndex.emplace(all[i].Index, i); // does nothing for the second one
    }
}

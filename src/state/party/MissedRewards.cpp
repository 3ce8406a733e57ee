#include "state/party/MissedRewards.h"

#include "base/MapValues.h"
#include "base/NumericExtensions.h"
#include "engine/Scenes.h"
#include "messages/CombatMessages.h"
#include "session/NetworkEvents.h"
#include "state/ActivityManager.h"
#include "state/skilling/IdleReason.h"

MissedRewards::MissedRewards()
{
    // Checks whether the player has begun a fight, event or raid since login. Ignores changes while the scene
    // is loading, because the client then resumes a fight from before the login.
    Subscribe(ActivityManager::OnChanged, [this] {
        hasOnlyDoneTasksSinceLogin &= Scenes::IsChanging() || !IdleReason::IsInNonTaskActivity();
    });
    // The message does not contain the boss's name. So it is taken from the activity that was interrupted
    // when the player signed out.
    Subscribe(NetworkEvents::OnPlayerHitsEnemy, [this](const PlayerHitsEnemyMessage &hit) {
        const auto loot = hit.Loot.value_or(std::vector<int>());
        if (hit.EndCombat)
            ShowIfMissed(IdleReason::Instance().InterruptedActivity(),
                         loot.size() == 2 ? Amounts{{loot[0], loot[1]}} : Amounts());
    });
}

bool MissedRewards::ShowIfMissed(const std::string &name, const Amounts &items, int experience,
                                 const std::string &sourceKey)
{
    if (!hasOnlyDoneTasksSinceLogin)
        return false;
    ActivityKey = name.empty() ? "combat" : name;
    SourceKey = sourceKey;
    for (const auto &[itemId, amount] : items) {
        auto &total = FindOrAdd(Items, itemId);
        total = NumericExtensions::ToInt(double(total) + amount);
    }
    Experience = NumericExtensions::ToInt(double(Experience) + experience);
    OnAdded();
    return true;
}

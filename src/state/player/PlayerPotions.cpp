#include "state/player/PlayerPotions.h"

#include <algorithm>

#include "base/Log.h"
#include "data/player/PotionDataDatabase.h"
#include "engine/Clock.h"
#include "engine/GameTime.h"
#include "session/NetworkEvents.h"
#include "state/inventory/PlayerInventory.h"
#include "state/player/UpgradeManager.h"
#include "ui/popups/Popups.h"

using PotionDataDatabase::IsPotion;

namespace
{
void LogEnd(PotionType type, DateTime end)
{
    Log::Info("Logged out or potion effect ran out: " + EnumName(type) + " - " + end.ToIso());
}
} // namespace

PlayerPotions::PlayerPotions(PlayerInventory &inventory) : inventory(inventory)
{
    subscriptions.Subscribe(NetworkEvents::OnDisconnectedFromServer, [this] {
        for (const auto &[type, activeEffect] : activeEffects)
            if (activeEffect.PotionCount > 0)
                LogEnd(type, PotionEffects.At(type));
        activeEffects.clear();
    });
}

void PlayerPotions::Setup(const PotionEndTimes &potions)
{
    activeEffects.clear();
    for (const auto &member : MembersOf<PotionType>().All())
        PotionEffects.Set(PotionType(member.value), DateTime());
    for (const auto &[type, end] : potions)
        ApplyPotionEffect(type, end);
}

void PlayerPotions::ConsumePotion(const Item &potionItem, int amount, DateTime endTimeUtc)
{
    if (!IsPotion(potionItem.PotionType) || amount <= 0)
        return Log::Error("Cannot drink " + std::to_string(amount) + " of " + potionItem.Name);
    inventory.RemoveItem(potionItem, amount);
    ApplyPotionEffect(potionItem.PotionType, endTimeUtc);
}

void PlayerPotions::ApplyPotionEffect(PotionType type, DateTime endTimeUtc)
{
    if (!IsPotion(type))
        return;
    PotionEffects.Set(type, endTimeUtc);
    OnPotionEffectApplied(type);
    auto &activeEffect = activeEffects[type];
    ++activeEffect.PotionCount;
    activeEffect.EndRoutine.Start(WaitForEnd(type));
    OnPotionEffectsModified();
}

bool PlayerPotions::HasAnyActiveEffects() const
{
    return UpgradeManager::Instance().IsUnlocked(UpgradeType::upgrade_last_negotiation) ||
           std::ranges::any_of(PotionEffects,
                               [this](const auto &effect) { return PotionEffectIsActive(effect.first); });
}

Routine<> PlayerPotions::WaitForEnd(PotionType type)
{
    const auto end = PotionEffects.At(type);
    while (PotionEffectIsActive(type)) // Loops, because the frame clock can run faster than the system clock.
        co_await Clock::Seconds(std::chrono::duration<double>(end - GameTime::Now()).count());
    for (int potionCount = std::exchange(activeEffects[type].PotionCount, 0); potionCount > 0;
         --potionCount) {
        LogEnd(type, end);
        Popups::ShowLocalizedToast("potion", "potion_effect_ran_out",
                                   {PotionDataDatabase::GetLocalizedName(type)}, {.customAnimationTime = 10});
        OnPotionEffectsModified();
    }
}

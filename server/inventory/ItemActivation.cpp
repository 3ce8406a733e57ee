#include "server/inventory/ItemActivation.h"

#include "data/items/PotionDataDatabase.h"
#include "engine/GameTime.h"
#include "messages/ItemMessages.h"

namespace
{
constexpr std::chrono::days LongestEffect(365);

/// Nothing when the player may not drink so many.
std::optional<DateTime> EndAfterDrinking(const Player &player, const Item &potion, int amount)
{
    if (potion.PotionType == PotionType::Negotiation &&
        player.GetOwnedTiers(UpgradeType::upgrade_last_negotiation) > 0)
        return std::nullopt;
    const auto now = GameTime::Now();
    const auto start =
        player.PotionEffectIsActive(potion.PotionType) ? player.PotionEnds.At(potion.PotionType) : now;
    const std::chrono::seconds added(std::int64_t(amount) * potion.PotionEffectDurationSeconds);
    if (added > LongestEffect || start + added > now + LongestEffect) // too many seconds overflow a date
        return std::nullopt;
    return start + added;
}

bool Drink(GameLink &link, Player &player, const Item &potion, int amount)
{
    const auto end = EndAfterDrinking(player, potion, amount);
    if (!end)
        return false;
    player.RemoveItem(potion.ItemId, amount);
    player.PotionEnds.Set(potion.PotionType, *end);
    link.Tell(player,
              PotionEffectActiveMessage{.ItemId = potion.ItemId, .Amount = amount, .EndTimeUtc = *end});
    return true;
}

/// False, and no change, for what is refused.
bool Activate(GameLink &link, Player &player, const ActivateItemMessage &request)
{
    if (request.Amount <= 0 || request.Amount > player.Inventory.AmountOf(request.ItemId))
        return false;
    const auto &item = ItemDatabase::GetItem(request.ItemId);
    return PotionDataDatabase::IsEffect(item.PotionType) && Drink(link, player, item, request.Amount);
}
} // namespace

void ServeItemActivation(GameLink &link)
{
    link.Handle<ActivateItemMessage>([&link](auto &session, const auto &request) {
        if (!Activate(link, *session.Player, request))
            link.Send(session, ErrorMessage{.Error = ErrorType::GenericFailure});
    });
}

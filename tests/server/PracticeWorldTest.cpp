#include <limits>
#include <set>

#include "data/clan/HouseDatabase.h"
#include "data/clanevents/ClanBossDatabase.h"
#include "data/exterminating/ExterminatingDatabase.h"
#include "data/holiday/HolidayEventDatabase.h"
#include "data/holiday/HolidayEventRules.h"
#include "data/items/Enchanting.h"
#include "data/items/ItemUse.h"
#include "data/market/OfferPricing.h"
#include "data/market/TradeRules.h"
#include "data/pets/PetDatabase.h"
#include "data/player/UpgradeDatabase.h"
#include "data/quests/QuestDatabase.h"
#include "data/quests/QuestRules.h"
#include "data/raids/RaidsDatabases.h"
#include "data/settings/SettingsDatabase.h"
#include "data/shop/ShopDatabase.h"
#include "data/skilling/Refinement.h"
#include "data/skilling/TaskDatabase.h"
#include "server/items/ChestLoot.h"
#include "server/market/MarketBots.h"
#include "server/market/TradeStatistics.h"
#include "tests/data/TestPlayer.h"
#include "tests/server/ServerTest.h"

namespace
{
const PlayerFacts NewPlayer;

constexpr int Gold = ItemDatabase::GOLD_ITEM_ID;

/// Number of chests to open, so that the averages are reliable.
constexpr int Chests = 20'000;
std::map<int, int> OpenChests()
{
    std::map<int, int> found;
    Random random(1);
    for (int chest = 0; chest < Chests; ++chest) {
        const auto loot = ChestLoot::Roll(random);
        found[loot.ItemId] += loot.Amount;
    }
    return found;
}

bool IsIn(const std::set<int> &items, const ItemExchange &exchange)
{
    return std::ranges::all_of(exchange, [&](const ItemChange &change) {
        return change.Amount > 0 || items.contains(change.ItemId);
    });
}

/// Simulates a new player who does everything that is possible without trading, until nothing new can be
/// reached.
class NewPlayerProgress
{
public:
    NewPlayerProgress()
    {
        size_t known = 0;
        do {
            known = Skills.size() + Items.size();
            TryEverything();
        } while (Skills.size() + Items.size() > known);
    }

    std::set<Skill> Skills;
    std::set<int> Items;

private:
    void TryEverything()
    {
        for (const auto &[type, tasks] : TaskDatabase::Tasks)
            for (const auto &[id, task] : tasks)
                if (!task->Disabled && CanReachLevel(task->Skill, task->LevelRequirement) && CanPay(*task))
                    Do(*task);
        AddShopItems();
        CraftInstantItems();
        DoGroupActivities();
    }

    /// Returns whether the player can reach the level. Every skill that the player can start can be trained
    /// to any level.
    bool CanReachLevel(Skill skill, int level) const { return level <= 1 || Skills.contains(skill); }

    bool CanPay(const JobTask &task) const
    {
        const auto isOwned = [&](int itemId) { return Items.contains(itemId); };
        return std::ranges::all_of(task.Costs, isOwned, &ItemIdWithCost::Item) &&
               (task.ItemIdRequired <= 0 || isOwned(task.ItemIdRequired)) &&
               task.WeaponType == WeaponType{} && task.ScrollType == EnchantmentScrollType{};
    }

    void Do(const JobTask &task)
    {
        if (task.IsCombatTask())
            Fight();
        else
            Skills.insert(task.Skill);
        if (task.GetProduct())
            Items.insert(task.ItemReward);
        Find(task.Loot);
        Find(task.PlunderingLoot);
    }

    void Fight()
    {
        Skills.insert({Skill::Rigour, Skill::Strength, Skill::Defence, Skill::Health});
        for (const int itemId : Items)
            if (const auto style = ItemDatabase::GetItem(itemId).Style; style == AttackStyle::Archery)
                Skills.insert(Skill::Archery);
            else if (style == AttackStyle::Magic)
                Skills.insert(Skill::Magic);
        for (const auto &expert : ExterminatingDatabase::ExterminatingInfo().ExterminatingExperts)
            if (!expert.Assignments.empty())
                Skills.insert(Skill::Exterminating);
    }

    void Find(const std::vector<EnemyLoot> &loot)
    {
        for (const auto &row : loot)
            if (row.ItemId != EnemyLoot::Nothing)
                Items.insert(row.ItemId);
    }

    /// Adds gold and the items of the game's shop to `Items`, the items that the player can get. To get gold,
    /// the player can sell any other item.
    void AddShopItems()
    {
        if (Items.empty())
            return;
        Items.insert(Gold);
        for (const auto *listing : ShopDatabase::SortedShopItems)
            if (listing->RewardType == RewardType::Item)
                Items.insert(listing->EntityId);
    }

    void CraftInstantItems()
    {
        for (const int itemId : std::set(Items)) {
            const auto &item = ItemDatabase::GetItem(itemId);
            for (const auto &[id, task] : TaskDatabase::Tasks.At(TaskType::Crafting))
                if (const auto refinement = Refinement::Of(*task, item);
                    refinement && Skills.contains(task->Skill) && Items.contains(task->Costs[0].Item))
                    Items.insert(refinement->Items.back().ItemId);
            if (item.ScrollType != EnchantmentScrollType::None)
                Read(item);
            if (item.ActivatableType == ItemActivatableType::TreasureChest)
                for (const auto &[found, amount] : OpenChests())
                    Items.insert(found);
        }
        if (const auto pages = ItemUse::CombinePages(1); IsIn(Items, pages))
            for (const auto &change : pages)
                Items.insert(change.ItemId);
    }

    void Read(const Item &scroll)
    {
        const auto *task = Enchanting::GetTask(scroll);
        if (!task || !CanReachLevel(Skill::Magic, task->MagicLevelRequirement) ||
            !CanReachLevel(Skill::Enchanting, task->LevelRequirement))
            return;
        for (const int itemId : std::set(Items))
            if (const auto &item = ItemDatabase::GetItem(itemId);
                Enchanting::CanEnchant(item, scroll, NewPlayer)) {
                Skills.insert(Skill::Enchanting);
                Items.insert(Enchanting::GetResult(item, NewPlayer).ItemId);
            }
    }

    void DoGroupActivities()
    {
        for (const auto &[skill, quests] : QuestDatabase::Quests)
            if (skill == Skill::None || Skills.contains(skill))
                for (const auto *quest : quests) {
                    Find(quest->Loot);
                    if (quest->PetChancePercentage > 0)
                        for (const int pet : QuestRules::GetPetItemIds(*quest))
                            Items.insert(pet);
                }
        if (!Skills.contains(Skill::Health))
            return;
        for (const auto &[level, raid] : RaidsDatabases::RaidsInfos)
            Find(raid->Rewards);
        for (const auto &[type, boss] : ClanBossDatabase::ClanBossInfos)
            Find(boss->LootTable);
        for (const auto &[type, event] : HolidayEventDatabase::EventInfos)
            Items.insert(event->CurrencyItemId);
    }
};

/// The lowest price for which a player can get each item: from the game shop, from other players, or made
/// from items with a known price.
class Prices
{
public:
    explicit Prices(Bots &bots)
    {
        for (const auto *listing : ShopDatabase::SortedShopItems)
            if (listing->RewardType == RewardType::Item)
                Offer(listing->EntityId, listing->Cost);
        for (const auto *item : TradeRules::GetTradedItems())
            Offer(item->ItemId, GetAskingPrice(*item));
        for (auto &bot : bots)
            for (const auto &listing : bot.Player.Shop)
                Offer(listing.ItemId, listing.Price);
        for (const auto &[type, event] : HolidayEventDatabase::EventInfos)
            Offer(event->CurrencyItemId,
                  1e6 / *HolidayEventRules::ConvertGoldToWholeUnits(*event, 1'000'000));
        while (std::exchange(hasChanged, false))
            CraftItems();
    }

    std::map<int, double> ByItem;

private:
    void Offer(int itemId, double price)
    {
        const auto known = ByItem.find(itemId);
        if (known != ByItem.end() && known->second <= price)
            return;
        ByItem[itemId] = price;
        hasChanged = true;
    }

    double Of(int itemId) const
    {
        const auto known = ByItem.find(itemId);
        return known == ByItem.end() ? std::numeric_limits<double>::infinity() : known->second;
    }

    void CraftItems()
    {
        for (const auto &[itemId, price] : std::map(ByItem)) {
            const auto &item = ItemDatabase::GetItem(itemId);
            for (const auto &[id, task] : TaskDatabase::Tasks.At(TaskType::Crafting))
                if (const auto refinement = Refinement::Of(*task, item))
                    OfferResult(refinement->Items);
            for (const auto &[scrollId, scrollPrice] : std::map(ByItem))
                if (Enchanting::CanEnchant(item, ItemDatabase::GetItem(scrollId), NewPlayer))
                    Offer(Enchanting::GetResult(item, NewPlayer).ItemId, price + scrollPrice);
        }
        for (const auto &[id, task] : TaskDatabase::Tasks.At(TaskType::Smithing))
            if (task->IsSymbolTask)
                Offer(task->ItemReward, Of(task->Costs.at(0).Item) + Of(task->Costs.at(1).Item));
        OfferResult(ItemUse::CombinePages(1));
    }

    /// The last item in `exchange` is made from the other items. Sets its price to the sum of the other
    /// items' prices, if that is lower than before.
    void OfferResult(ItemExchange exchange)
    {
        const int result = exchange.back().ItemId;
        exchange.pop_back();
        double sum = 0;
        for (const auto &[itemId, amount] : exchange)
            sum -= double(amount) * Of(itemId);
        Offer(result, sum);
    }

    bool hasChanged = false;
};

/// Returns the highest price for which a player can sell the item, with all upgrades and potions that raise
/// prices.
double GetHighestSellPrice(const Item &item)
{
    static const auto seller = [] {
        TestPlayer player;
        player.Potions = {PotionType::Negotiation};
        player.Upgrades = {{UpgradeType::upgrade_prestigious_woodworking, 1}};
        player.ClanUpgrades = {UpgradeType::clan_upgrade_an_offer_they_cant_refuse};
        return player;
    }();
    if (item.ItemId == Gold)
        return 1;
    const int inShop = item.CanNotBeSoldToGameShop ? 0 : ItemDatabase::GetItemSellValue(item, seller);
    const auto fromOthers = TradeRules::IsTradeable(item) ? TradeRules::GoldAfterTax(GetMaxPrice(item)) : 0;
    return double(std::max<std::int64_t>(inShop, fromOthers));
}

using PracticeWorldTest = ServerTest;
} // namespace

TEST_F(PracticeWorldTest, HasASourceForEverySkillAndItem)
{
    const NewPlayerProgress newcomer;
    for (const auto &member : MembersOf<Skill>().All())
        EXPECT_TRUE(member.value == 0 || newcomer.Skills.contains(Skill(member.value))) << member.name;

    const auto expect = [&](int itemId, const std::string &purpose) {
        EXPECT_TRUE(newcomer.Items.contains(itemId))
            << ItemDatabase::GetItem(itemId).Name << " has no source, but is there for " << purpose;
    };
    for (const auto &[type, tasks] : TaskDatabase::Tasks)
        for (const auto &[id, task] : tasks) {
            for (const auto &cost : task->Costs)
                expect(cost.Item, task->Name);
            if (task->ItemIdRequired > 0)
                expect(task->ItemIdRequired, task->Name);
        }
    for (const auto &[type, upgrade] : UpgradeDatabase::Upgrades)
        for (const auto &cost : upgrade->ItemCosts)
            expect(cost.Item, EnumName(type));
    for (const auto *house : HouseDatabase::GuildHouseList)
        for (const auto &cost : house->Costs)
            expect(cost.Item, house->Name);
    for (const auto &[skill, pet] : PetDatabase::PetItemIds)
        expect(pet, EnumName(skill));
    for (const auto *item : TradeRules::GetTradedItems())
        if (item->ItemId != SettingsDatabase::SharedSettings().PremiumPermanentItemId) // sold for real money
            expect(item->ItemId, "trade");
}

TEST_F(PracticeWorldTest, AllowsNoProfitFromReselling)
{
    const Prices prices(server->Bots);
    EXPECT_GT(prices.ByItem.size(), 80u);
    for (const auto &[itemId, price] : prices.ByItem) {
        const auto &item = ItemDatabase::GetItem(itemId);
        EXPECT_LE(GetHighestSellPrice(item), price) << item.Name;
        if (item.ActivatableType != ItemActivatableType::TreasureChest)
            continue;
        double worth = 0;
        for (const auto &[found, amount] : OpenChests())
            worth += amount * GetHighestSellPrice(ItemDatabase::GetItem(found));
        EXPECT_LE(worth / Chests, price) << "what is in a " << item.Name;
    }
}

TEST_F(PracticeWorldTest, HasUsualPricesOnTheMarket)
{
    for (const auto *item : TradeRules::GetTradedItems()) {
        const int average = TradeStatistics().GetAveragePrice(item->ItemId, 1);
        const int sellPrice = GetAskingPrice(*item), buyPrice = GetMaxPrice(*item);
        EXPECT_FALSE(OfferPricing::IsExpensive(sellPrice, average)) << item->Name;
        EXPECT_FALSE(OfferPricing::IsCheap(buyPrice, average)) << item->Name;
        if (sellPrice > buyPrice + 1) // One gold is over 20 % of the cheapest items.
            EXPECT_FALSE(OfferPricing::IsExpensive(sellPrice, buyPrice))
                << item->Name << ", on a day on which bots only buy it";
    }
}

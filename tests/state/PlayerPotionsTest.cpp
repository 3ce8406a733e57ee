/*
 * Tests potion effects from the server's confirmation to their end. Time is simulated: the fixture
 * sets the game time to `start`, `Clock::Step` advances it, and end times are given relative to
 * `start`. Confirming a potion removes the used items and sets the end of its effect; when that
 * passes, the effect is dropped and a toast is shown. The remaining tests cover login data,
 * invalid potions and the end of a session.
 */
#include <set>

#include "data/player/PotionDataDatabase.h"
#include "engine/Clock.h"
#include "engine/GameTime.h"
#include "messages/ItemMessages.h"
#include "tests/LogLines.h"
#include "tests/state/PlayerTest.h"

using namespace std::chrono_literals;
using enum PotionType;

namespace
{
class PlayerPotionsTest : public PlayerTest
{
protected:
    PlayerPotionsTest()
    {
        // `start` is already initialised here, as members are set up before the constructor body
        // runs, although it is declared further down.
        GameTime::Set(start);
        toasts.SetActive(true);
        sample.AddItem(HasteDraught, 5);
        RecordEvents("applied", PlayerPotions::OnPotionEffectApplied);
        RecordEvents("modified", PlayerPotions::OnPotionEffectsModified);
    }
    // The game time is global, so a time left set would leak into later tests.
    ~PlayerPotionsTest() override { GameTime::Reset(); }

    // `lasts` counts from `start` and not from the current time, so a confirmation after a
    // `Clock::Step` leaves less than `lasts`.
    void ServerConfirms(int itemId, int amount, TimeSpan lasts)
    {
        game->Receive(
            PotionEffectActiveMessage{.ItemId = itemId, .Amount = amount, .EndTimeUtc = start + lasts});
    }

    const DateTime start{2030, 1, 1};
    const std::string wornOff = "Draught of haste has worn off.";
};
} // namespace

TEST_F(PlayerPotionsTest, RemovesUsedPotionsAndWaitsForTheEndWithoutFrames)
{
    auto &player = SignIn();
    RecordEvents("bonuses", PlayerEquipmentBonuses::OnBonusesUpdated);
    ServerConfirms(HasteDraught, 3, 90min);
    EXPECT_EQ(player.GetItemAmount(HasteDraught), 2);
    EXPECT_EQ(TakeEvents(), "applied Swiftness, modified, bonuses");

    Clock::Step(5000);
    // 90 minutes are 5400 seconds, and 5000 have passed. The next frame is due exactly at the end
    // of the effect, which shows that nothing polls in between.
    EXPECT_NEAR(Clock::SecondsUntilNextFrame().value(), 400, 1e-3);
    EXPECT_TRUE(player.PotionEffectIsActive(Swiftness));
    EXPECT_FALSE(player.PotionEffectIsActive(Negotiation));
    EXPECT_TRUE(player.Potions.HasAnyActiveEffects());

    Clock::Step(409);
    EXPECT_FALSE(player.PotionEffectIsActive(Swiftness));
    EXPECT_FALSE(player.Potions.HasAnyActiveEffects());
    EXPECT_EQ(TakeEvents(), "modified, bonuses");
    EXPECT_EQ(Toasts(), std::vector{wornOff});
}

TEST_F(PlayerPotionsTest, ShowsAToastForEachPotionAtTheLastEndTime)
{
    // The second confirmation replaces the end time, whether the first was earlier (60) or later
    // (900). Nothing happens before 300 seconds, and then there is one toast for each of the two
    // potions.
    for (const auto firstEnd : {60s, 900s}) {
        // The previous pass moved the time on by 1302 seconds, so it has to be set back.
        GameTime::Set(start);
        SignIn();
        ServerConfirms(HasteDraught, 1, firstEnd);
        ServerConfirms(HasteDraught, 1, 300s);
        TakeEvents();
        Clock::Step(299);
        EXPECT_EQ(TakeEvents(), "");
        Clock::Step(3);
        EXPECT_EQ(Toasts(), (std::vector{wornOff, wornOff}));
        // Goes beyond 900 seconds to show that the replaced end time raises nothing more.
        Clock::Step(1000);
        EXPECT_EQ(TakeEvents(), "modified, modified");
    }
}

TEST_F(PlayerPotionsTest, LoadsEffectsFromTheLoginData)
{
    auto snapshot = Snapshot(sample);
    // An effect that ended before the login still gets its toast. The entries `None` and 10 are
    // skipped: they would last an hour, yet no effect is left after 61 seconds.
    snapshot.ActivePotionEffects = {
        {Swiftness, start - 1s}, {None, start + 1h}, {PotionType(10), start + 1h}, {PurePower, start + 1min}};
    const auto &potions = SignIn(snapshot).Potions;
    EXPECT_TRUE(potions.PotionEffectIsActive(PurePower));
    Clock::Step(1);
    EXPECT_EQ(Toasts(), std::vector{wornOff});

    Clock::Step(60);
    EXPECT_FALSE(potions.HasAnyActiveEffects());
    game->upgrades.HandleNewUnlock(UpgradeType::upgrade_last_negotiation, 1);
    // The upgrade counts as an active effect without any potion.
    EXPECT_TRUE(potions.HasAnyActiveEffects());
}

TEST_F(PlayerPotionsTest, SkipsUnknownPotionsInTheLoginData)
{
    const LogLines log;
    // Keys may be names or numbers, so "8" is read as `PurePower`. An unknown name is logged and
    // skipped without losing the entries after it.
    const auto snapshot = FromJson<LoginDataMessage>(ParseJson(R"({"ActivePotionEffects":{
        "Flight":"2030-01-01T01:00:00Z", "Swiftness":"2030-01-01T02:00:00Z", "8":"2030-01-01T03:00:00Z"}})"));
    EXPECT_EQ(snapshot.ActivePotionEffects,
              (PotionEndTimes{{Swiftness, start + 2h}, {PurePower, start + 3h}}));
    EXPECT_EQ(log.Count("unknown potion Flight"), 1);
}

TEST_F(PlayerPotionsTest, NamesEachEffectLikeItsPotion)
{
    SignIn();
    std::set<PotionType> named;
    for (const auto &[id, entry] : ItemDatabase::ItemList)
        if (const auto &item = GetItem(id); item.PotionType != None) {
            EXPECT_EQ(PotionDataDatabase::GetLocalizedName(item.PotionType), item.GetLocalizedName(false));
            named.insert(item.PotionType);
        }
    // Guards against an empty loop: nine different potion types must have been compared.
    EXPECT_EQ(named.size(), 9u);
}

TEST_F(PlayerPotionsTest, HasNoEffectsWhileTheInventoryIsLoaded)
{
    sample.PotionEnds.Add(Swiftness, start + 1h);
    std::vector<bool> answers;
    // The handler asks in the middle of the sign-in, when the inventory is already announced but
    // the effects are not loaded yet. `at(0)` throws if the event was never raised, so the test
    // cannot pass without asking.
    const auto asking = PlayerInventory::OnInventoryUpdated.Subscribe(
        [&] { answers.push_back(PlayerFacts::Local().PotionEffectIsActive(Swiftness)); });
    SignIn();
    EXPECT_FALSE(answers.at(0));
}

TEST_F(PlayerPotionsTest, ShowsNoToastAfterTheSessionHasEnded)
{
    SignIn();
    ServerConfirms(HasteDraught, 1, 60s);
    // Signing in again leaves the first session's effect with its end still ahead, and the
    // disconnect does the same to the second. Neither may fire when the time passes 60 seconds.
    SignIn();
    ServerConfirms(HasteDraught, 1, 60s);
    NetworkClient::OnDisconnectedFromServer("");
    TakeEvents();
    Clock::Step(62);
    EXPECT_EQ(TakeEvents(), "");
    EXPECT_TRUE(Toasts().empty());
}

TEST_F(PlayerPotionsTest, IgnoresInvalidPotions)
{
    sample.AddItem(Ore, 5);
    const auto &player = SignIn();
    const LogLines log;
    // Ore is no potion, and an amount of 0 or -2 must be refused before anything is removed, since
    // taking away -2 would add items.
    ServerConfirms(Ore, 1, 1h);
    ServerConfirms(HasteDraught, 0, 1h);
    ServerConfirms(HasteDraught, -2, 1h);
    EXPECT_EQ(log.Count("Cannot drink"), 3);
    const PotionEffectActiveMessage unknown{.ItemId = 9999, .Amount = 1, .EndTimeUtc = start + 1h};
    // An unknown item already fails while the message is read, so `Run` returns false. The round
    // trip through JSON is needed to reach that step.
    EXPECT_FALSE(MessageHandlers::Run(unknown.Type, ParseJson(ToJson(unknown))));
    EXPECT_EQ(player.Inventory.Slots(), sample.Inventory);
    EXPECT_EQ(TakeEvents(), "");
}

/*
 * Feeds clan messages into the signed-in game and checks how the clan, its vault, the applications
 * and the inventory of the player follow them. SetUp signs Ann in to a clan of four; the tests
 * then send messages and read the state back through the static helpers. Those helpers look at two
 * separate lists, the members of the clan and the names of the listener, whose orders may differ.
 * Rejected messages go straight to the message handlers instead, because their result and log line
 * matter there.
 */
#include "engine/GameTime.h"
#include "engine/Preferences.h"
#include "messages/ClanMessages.h"
#include "messages/ItemMessages.h"
#include "tests/LogLines.h"
#include "tests/StepUntil.h"
#include "tests/state/PlayerTest.h"

namespace
{
/// The local player is Ann, a deputy of the clan Gulls.
class GuildListenerTest : public PlayerTest
{
protected:
    // One test calls this again to get the clan back after losing it, so it has to build the whole
    // state anew and must not rely on running once.
    void SetUp() override
    {
        auto snapshot = Snapshot(sample);
        snapshot.GuildName = "Gulls";
        // The members are deliberately not sorted by rank, so a test can tell the order of arrival
        // from the order of ranks.
        snapshot.Members = {{"Bo", {.IsOnline = true}},
                            {"Ann", {.Rank = GuildRank::deputy, .IsOnline = true}},
                            {"Cy", {.Rank = GuildRank::leader}},
                            {"Di", {}}};
        // The purchase test counts down from these amounts; changing them changes its expected
        // numbers.
        snapshot.ClanCredits = 500;
        snapshot.VaultGold = 6000;
        SignIn(snapshot);
    }

    static Guild &Clan() { return GuildManager::GetOurGuild(); }
    /// The members with their ranks, in the order of `AllMembers`, such as `Cy leader, Bo member`.
    static std::string Ranks()
    {
        std::string ranks;
        for (const auto &[name, member] : Clan().AllMembers)
            ranks += (ranks.empty() ? "" : ", ") + name + ' ' + EnumName(member.Rank);
        return ranks;
    }
    // Puts a space after each name, the last one too, so no members give an empty string.
    static std::string Order()
    {
        std::string order;
        for (const auto &name : GuildListener::Instance().MemberNames())
            order += name + ' ';
        return order;
    }
    // Turns the message into JSON and back, so that it passes through the same parsing as text
    // from the network. The log is created per call, so the single expected line belongs to this
    // message and not to an earlier failure.
    template<AnyMessage Message>
    void ExpectFailure(const Message &message)
    {
        const LogLines log;
        EXPECT_FALSE(MessageHandlers::Run(Message::Type, ParseJson(ToJson(message)))) << ToJson(message);
        EXPECT_EQ(log.Count("Error while parsing"), 1);
    }
};
} // namespace

TEST_F(GuildListenerTest, RanksReorderAllMembersButNotMemberNames)
{
    // Bo now has the same rank as Ann and stands before her, as in the login data.
    game->Receive(GuildMemberPromotedMessage{.PlayerName = "Bo", .NewRank = GuildRank::deputy});
    EXPECT_EQ(Ranks(), "Cy leader, Bo deputy, Ann deputy, Di member");
    // One message changes two members: Ann becomes the leader, and Cy, whom it does not name,
    // steps down to deputy.
    game->Receive(GuildMemberPromotedMessage{.PlayerName = "Ann", .NewRank = GuildRank::leader});
    EXPECT_EQ(Ranks(), "Ann leader, Cy deputy, Bo deputy, Di member");
    // A demotion names no new rank; Cy goes from deputy to member and moves behind Bo.
    game->Receive(GuildMemberDemotedMessage{.PlayerName = "Cy"});
    EXPECT_EQ(Ranks(), "Ann leader, Bo deputy, Cy member, Di member");
    // Unlike after a promotion to leader, the former leader Ann becomes a plain member here and
    // not a deputy.
    game->Receive(ClaimGuildLeadershipMessage{.NewLeader = "Di"});
    EXPECT_EQ(Ranks(), "Ann member, Bo deputy, Cy member, Di leader")
        << "claiming the leadership does not change the order";
    EXPECT_EQ(Order(), "Bo Ann Cy Di ");
}

TEST_F(GuildListenerTest, AddsAndRemovesMembers)
{
    game->Receive(PlayerJoinedGuildMessage{.PlayerJoining = "Eva", .IsOnline = true});
    game->Receive(PlayerLeftGuildMessage{.PlayerName = "Bo"});
    game->Receive(GuildMemberKickedMessage{.PlayerName = "Di"});
    // Names only the successor. Cy has to be found as the present leader and removed, and Eva
    // takes over the rank without moving ahead of Ann.
    game->Receive(GuildLeaderLeftGuildMessage{.NewLeader = "Eva"});
    EXPECT_EQ(Ranks(), "Ann deputy, Eva leader");
    EXPECT_EQ(Order(), "Ann Eva ");
    EXPECT_EQ(Clan().AllMembers.At("Eva").GameMode, GameMode::NotSelected);
}

TEST_F(GuildListenerTest, RemovesClanAndClanItemsWhenThePlayerLeaves)
{
    constexpr int relic = 27; // This item may only circulate within a clan.
    // Signs in again for each message, since the previous one has taken the clan away. The relic
    // is added after that, so its absence at the end is due to the message.
    const auto leave = [&](const auto &message) {
        SetUp();
        game->player.Inventory.AddItem(GetItem(relic), 1, false);
        game->Receive(message);
        EXPECT_FALSE(GuildManager::FindOurGuild()) << ToJson(message);
        EXPECT_FALSE(game->player.Inventory.ContainsItem(relic)) << ToJson(message);
        EXPECT_EQ(Order(), "");
    };
    // The same message removes just one member if it names somebody else; with the name of the
    // local player it ends the whole clan for this client.
    leave(PlayerLeftGuildMessage{.PlayerName = "Ann"});
    leave(GuildMemberKickedMessage{.PlayerName = "Ann"});
    leave(GuildDeletedMessage());
}

TEST_F(GuildListenerTest, EachVaultAccessMessageTogglesTheAccess)
{
    // The message holds a name but no new value, so the client flips what it has: Bo starts
    // without access, gains it and loses it again. A message handled twice would therefore undo
    // itself.
    for (const bool expected : {true, false}) {
        game->Receive(UpdateGuildVaultAccessMessage{.Username = "Bo"});
        EXPECT_EQ(Clan().AllMembers.At("Bo").HasVaultAccess, expected);
    }
    // Toasts do not appear at once, so time has to pass before they are read.
    Clock::Step(1);
    EXPECT_EQ(Toasts(), (std::vector{GetLocalizedValue("member_was_granted_vault_access", "Bo"),
                                     GetLocalizedValue("member_vault_access_was_revoked", "Bo")}));
}

TEST_F(GuildListenerTest, RejectsMessagesAboutUnknownMembersOrWithoutAClan)
{
    // Kept for comparison, to show that a rejected message leaves no partial change behind, such
    // as a deposed leader after the promotion of an unknown member.
    const auto ranks = Ranks();
    ExpectFailure(GuildMemberLoggedInMessage{.GuildMemberName = "Zed"});
    ExpectFailure(GuildMemberPromotedMessage{.PlayerName = "Zed", .NewRank = GuildRank::leader});
    ExpectFailure(ClaimGuildLeadershipMessage{.NewLeader = "Zed"});
    ExpectFailure(PlayerLeftGuildMessage{.PlayerName = "Zed"});
    // Bo is already a member, so joining again counts as an error and not as an update.
    ExpectFailure(PlayerJoinedGuildMessage{.PlayerJoining = "Bo"});
    EXPECT_EQ(Ranks(), ranks);

    // From here on even Bo, who was a valid name before, is unknown because there is no clan to
    // look him up in.
    game->Receive(GuildDeletedMessage());
    ExpectFailure(GuildMemberLoggedOutMessage{.GuildMemberName = "Bo"});
    ExpectFailure(ReceiveGuildStateMessage());
    ExpectFailure(ClanUpgradePurchasedMessage{.Upgrade = UpgradeType::clan_upgrade_get_up});
    ExpectFailure(GuildVaultMessage());
}

TEST_F(GuildListenerTest, KeepsApplicationsUntilTheyAreAnswered)
{
    const auto applicants = [] { return ClanApplications::Instance().All().Size(); };
    // Eva applies twice but is counted once, so four messages leave three applications.
    for (const auto *name : {"Eva", "Finn", "Gil", "Eva"})
        game->Receive(ReceiveGuildApplicationMessage{.PlayerApplying = name, .PlayerTotalLevel = 20});
    EXPECT_EQ(applicants(), 3u);
    // Joining answers the application of Eva, so it disappears without a message of its own.
    game->Receive(PlayerJoinedGuildMessage{.PlayerJoining = "Eva"});
    EXPECT_EQ(applicants(), 2u);
    // An expired application of Finn is removed by the general result message; Gil is then the
    // last one.
    game->Receive(GuildRequestResultMessage{
        .AssociatedPlayer = "Finn", .MessageType = int(GuildActionResponse::application_has_expired)});
    EXPECT_EQ(applicants(), 1u);
    game->Receive(ClearAllGuildApplicationsMessage());
    EXPECT_EQ(applicants(), 0u);
}

TEST_F(GuildListenerTest, AppliesPurchasesAndVaultChangesOfAllMembers)
{
    game->player.Inventory.AddItem(GetItem(Plank), 50, false);
    // Ann's own donation leaves her inventory, 50 - 45 = 5 planks, whereas Bo's ore only enters
    // the vault. Ann then takes all 9 ore out.
    game->Receive(SendItemToGuildMessage{.Username = "Ann", .ItemId = Plank, .ItemAmount = 45});
    game->Receive(SendItemToGuildMessage{.Username = "Bo", .ItemId = Ore, .ItemAmount = 9});
    game->Receive(WithdrawItemFromGuildMessage{.Username = "Ann", .ItemId = Ore, .ItemAmount = 9});
    EXPECT_EQ(game->player.GetItemAmount(Plank), 5);
    EXPECT_EQ(game->player.GetItemAmount(Ore), 9);

    game->Receive(PurchaseGuildHouseMessage()); // Costs 200 credits, 40 planks and 5000 gold.
    // The first house has the ID 0, so 0 means a house and not the lack of one.
    EXPECT_EQ(Clan().HouseId, 0);
    // 500 - 200 = 300 credits, and below 6000 - 5000 = 1000 gold and 45 - 40 = 5 planks. The ore
    // is missing from the expected items because an entry goes away when its amount reaches zero.
    EXPECT_EQ(Clan().ClanCredits, 300);
    EXPECT_EQ(Clan().Vault.Gold, 1000);
    EXPECT_EQ(Clan().Vault.Items, (OrderedMap<int, int>{{Plank, 5}}));

    game->Receive(ClanUpgradePurchasedMessage{.Upgrade = UpgradeType::clan_upgrade_get_up});
    // The upgrade costs 400 credits and 300 were left. The client follows the server and lets the
    // balance go below zero.
    EXPECT_EQ(Clan().ClanCredits, -100);
    // Clans cannot buy `upgrade_housing`, so the clan's credits must stay at -100.
    game->Receive(ClanUpgradePurchasedMessage{.Upgrade = UpgradeType::upgrade_housing});
    EXPECT_EQ(Clan().ClanCredits, -100);

    // Set directly to the last house, so that the next purchase finds nothing to move up to.
    Clan().HouseId = 2;
    game->Receive(PurchaseGuildHouseMessage());
    EXPECT_EQ(Clan().HouseId, 2) << "there is no larger house";
}

TEST_F(GuildListenerTest, ShowsNewSettingsInThePlayersLanguage)
{
    // Has to be stored before the initialization, which picks German from it although "English" is
    // passed. It is deleted right afterwards to keep it from later tests.
    Preferences::SetInt("language", int(Language::German));
    EXPECT_TRUE(StepThrough(
        LocalizationManager::Initialize("English", "key,English,German\nswedish,Swedish,Schwedisch\n"
                                                   "casual,Casual,Entspannt\nupdated_clan_language,{0},{0}\n"
                                                   "updated_clan_category,{0},{0}\n")));
    Preferences::DeleteKey("language");
    // The message carries the English name, which is looked up as the key `swedish`. As the toast
    // templates consist of `{0}` alone, the toast is just the translated word.
    game->Receive(GuildUpdatePrimaryLanguageMessage{.Language = "Swedish"});
    Clock::Step(1);
    game->Receive(GuildUpdateStatusMessage{.Status = ClanCategory::Casual});
    Clock::Step(1);
    auto toastTexts = Toasts();
    // Sorted so that the comparison does not depend on the order in which the toasts are listed.
    std::ranges::sort(toastTexts);
    EXPECT_EQ(toastTexts, (std::vector<std::string>{"Entspannt", "Schwedisch"}));
}

TEST_F(GuildListenerTest, WithdrawnPremiumItemsAreBound)
{
    constexpr int seal = 337, boundSeal = 551;
    // Fills the vault directly, without a donation. On withdrawal the player receives the bound
    // item under its other ID, and the vault loses the original.
    Clan().Vault.SetupItems({{seal, 1}});
    game->Receive(WithdrawItemFromGuildMessage{.Username = "Ann", .ItemId = seal, .ItemAmount = 1});
    EXPECT_EQ(game->player.GetItemAmount(boundSeal), 1);
    EXPECT_TRUE(Clan().Vault.Items.IsEmpty());
}

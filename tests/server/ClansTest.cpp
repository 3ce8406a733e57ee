#include "server/clan/Clans.h"
#include "data/clan/ClanPrice.h"
#include "data/clan/HouseDatabase.h"
#include "data/skilling/TaskDatabase.h"
#include "engine/GameTime.h"
#include "messages/ClanEventMessages.h"
#include "messages/ClanMessages.h"
#include "messages/ItemMessages.h"
#include "server/combat/Fights.h"
#include "tests/SampleItems.h"
#include "tests/server/ServerTest.h"

using namespace SampleItems;
using enum GuildActionResponse;

namespace
{
/// Most requests are sent by bots, which do not need a connection.
class ClansTest : public ServerTest
{
protected:
    ClansTest() { GameTime::Set(DateTime(2030, 1, 1, 12)); }
    ~ClansTest() override { GameTime::Reset(); }

    Bot &Runa() { return server->Bots[BotName::Runa]; }
    Bot &Eskil() { return server->Bots[BotName::Eskil]; }
    Bot &Signe() { return server->Bots[BotName::Signe]; }
    Clan &Driftwood() { return *server->Clans.Find("driftwood"); }
    GuildRank RankOf(const Bot &bot)
    {
        return server->Clans.FindByPlayer(bot.Player)->Guild.GetPlayerRank(bot.Player.Username);
    }
    /// Returns the server's response to the bot's request.
    GuildActionResponse Result(Bot &bot, const auto &request)
    {
        std::optional<GuildActionResponse> result;
        server->Bots.OnMessageAtOnce<GuildRequestResultMessage>(
            [&](Bot &, const auto &message) { result = GuildActionResponse(message.MessageType); });
        bot.Send(request);
        Clock::Step(0.01);
        return result.value();
    }
};
} // namespace

TEST_F(ClansTest, RejectRequestsWithoutTheNeededRight)
{
    constexpr auto refused = ErrorType::GenericFailure;
    server->Console.Run("clan-join Runa Lanternkeepers");
    server->Console.Run("clan-join Eskil Lanternkeepers deputy");
    for (auto *bot : {&Runa(), &Eskil()}) {
        EXPECT_EQ(bot->Send(PromoteGuildMemberMessage{.PlayerName = "Runa"}), refused);
        EXPECT_EQ(bot->Send(DemoteGuildMemberMessage{.PlayerName = "Tjark"}), refused);
        EXPECT_EQ(bot->Send(UpdateGuildVaultAccessMessage{.Username = "Runa"}), refused);
        EXPECT_EQ(bot->Send(DeleteGuildMessage()), refused);
        EXPECT_EQ(bot->Send(KickGuildMemberMessage{.Username = "Signe"}), refused);
        EXPECT_EQ(bot->Send(AttemptToClaimGuildLeadershipMessage()), refused);
    }
    EXPECT_EQ(Runa().Send(KickGuildMemberMessage{.Username = "Corwin"}), refused);
    EXPECT_EQ(Runa().Send(AcceptGuildApplicationMessage{.PlayerName = "Ada"}), refused);
    EXPECT_EQ(Runa().Send(ClearAllGuildApplicationsMessage()), refused);
    EXPECT_EQ(Runa().Send(GuildUpdateRecruitmentStateMessage()), refused);
    EXPECT_EQ(Runa().Send(GuildUpdateStatusMessage()), refused);
    EXPECT_EQ(Runa().Send(GuildUpdatePrimaryLanguageMessage{.Language = "French"}), refused);
    EXPECT_EQ(Runa().Send(GuildUpdateRecruitmentMessageMessage()), refused);
    EXPECT_EQ(Runa().Send(GuildUpdateMinimumTotalLevelRequirementMessage()), refused);
    EXPECT_EQ(Runa().Send(GuildBulletinBoardInfoMessage{.Message = "Follow me!"}), refused);
    EXPECT_EQ(Runa().Send(AutoSortItemsMessage{.IsClanVault = true}), refused);
    EXPECT_EQ(Runa().Send(PurchaseGuildHouseMessage()), refused);
    EXPECT_EQ(Runa().Send(PurchaseClanUpgradeMessage{.Upgrade = UpgradeType::clan_upgrade_yoink}), refused);
    EXPECT_EQ(Eskil().Send(KickGuildMemberMessage{.Username = "Corwin"}), std::nullopt);
    EXPECT_FALSE(server->Clans.Find("Lanternkeepers")->Has("Corwin"));
    EXPECT_EQ(Signe().Send(LeaveGuildMessage()), refused) << "a leader hands his rank on first";
}

TEST_F(ClansTest, RejectApplicantsWhoHaveBecomeIronmen)
{
    Runa().Send(SendGuildApplicationMessage{.GuildName = "Lanternkeepers"});
    Runa().Player.GameMode = GameMode::Ironman;
    EXPECT_EQ(Result(Signe(), AcceptGuildApplicationMessage{.PlayerName = "Runa"}), application_has_expired);
    EXPECT_FALSE(server->Clans.FindByPlayer(Runa().Player));
}

TEST_F(ClansTest, RejectInvalidSettings)
{
    constexpr auto refused = ErrorType::GenericFailure;
    const auto &clan = *server->Clans.Find("Lanternkeepers");
    EXPECT_EQ(Signe().Send(GuildUpdateStatusMessage{.Status = ClanCategory(9)}), refused);
    EXPECT_EQ(Signe().Send(GuildUpdatePrimaryLanguageMessage{.Language = "Kelp"}), refused);
    EXPECT_EQ(Signe().Send(GuildUpdateRecruitmentMessageMessage{.RecruitmentMessage = std::string(101, 'a')}),
              refused);
    for (const int level : {-1, 2281})
        EXPECT_EQ(Signe().Send(GuildUpdateMinimumTotalLevelRequirementMessage{.MinimumTotalLevel = level}),
                  refused);
    EXPECT_EQ(clan.Guild.PrimaryLanguage, "English");
    Signe().Send(GuildUpdatePrimaryLanguageMessage{.Language = "gERMAN"});
    EXPECT_EQ(clan.Guild.PrimaryLanguage, "German") << "or no search would find it";

    std::vector<bool> answers;
    server->Bots.OnMessageAtOnce<GuildBulletinBoardEditResponseMessage>(
        [&](Bot &, const auto &answer) { answers.push_back(answer.Success); });
    for (const size_t length : {500, 501}) {
        Signe().Send(GuildBulletinBoardInfoMessage{.Message = std::string(length, 'a')});
        Clock::Step(0.01);
    }
    EXPECT_EQ(answers, (std::vector{true, false}));
    EXPECT_EQ(clan.BulletinMessage.size(), 500u);
}

TEST_F(ClansTest, RejectBulletinEditsBasedOnAnOldText)
{
    server->Console.Run("clan-join Eskil Lanternkeepers deputy");
    const auto isTaken = [this](Bot &writer, const std::string &text) {
        writer.Send(GuildBulletinBoardInfoMessage{.Message = text});
        return server->Clans.Find("Lanternkeepers")->BulletinMessage == text;
    };
    Eskil().Send(RequestGuildBulletinInfoMessage());
    EXPECT_TRUE(isTaken(Signe(), "Storm ahead."));
    EXPECT_FALSE(isTaken(Eskil(), "Bring coal."));
    Eskil().Send(RequestGuildBulletinInfoMessage());
    EXPECT_TRUE(isTaken(Eskil(), "Storm ahead. Bring coal."));
    EXPECT_TRUE(isTaken(Eskil(), "Bring coal.")) << "that was his own";
}

TEST_F(ClansTest, NotifyMembersOfAllChanges)
{
    SignIn();
    server->Console.Run("clan-join Ada Driftwood");
    server->Console.Run("clan-away Driftwood 14");
    server->Bots[BotName::Kelda].Send(AttemptToClaimGuildLeadershipMessage());
    EXPECT_EQ(client->Await<ClaimGuildLeadershipMessage>().NewLeader, "Kelda");
    client->Send(LeaveGuildMessage());
    client->Await<PlayerLeftGuildMessage>();

    for (const auto *member : {"Ada", "Runa"})
        server->Console.Run("clan-join " + std::string(member) + " Lanternkeepers");
    for (const auto *joining : {"Ada", "Ada", "Runa"})
        EXPECT_EQ(client->Await<PlayerJoinedGuildMessage>().PlayerJoining, joining);
    Signe().Send(PromoteGuildMemberMessage{.PlayerName = "Runa"});
    EXPECT_EQ(client->Await<GuildMemberPromotedMessage>().NewRank, GuildRank::deputy);
    Signe().Send(UpdateGuildVaultAccessMessage{.Username = "Runa"});
    EXPECT_EQ(client->Await<UpdateGuildVaultAccessMessage>().Username, "Runa");

    auto &clan = *server->Clans.Find("Lanternkeepers");
    auto &guild = clan.Guild;
    guild.Vault.SetupItems({{Plank, 200}, {BronzeBar, 100}});
    guild.ClanCredits = 10'000;
    for (const auto &[skill, experience] : Guild::NoExperience())
        guild.SetExperience(skill, 1e6F);
    Runa().Send(PurchaseGuildHouseMessage());
    client->Await<PurchaseGuildHouseMessage>();
    Runa().Send(PurchaseClanUpgradeMessage{.Upgrade = UpgradeType::clan_upgrade_gatherers});
    EXPECT_EQ(client->Await<ClanUpgradePurchasedMessage>().Upgrade, UpgradeType::clan_upgrade_gatherers);

    guild.DailySkillingQuests = {{.EntityId = Ore, .FullAmountRequired = 20}};
    server->Console.Run("clan-hand-in Runa " + std::to_string(Ore) + " 5");
    EXPECT_EQ(client->Await<ProgressDailySkillingQuestMessage>().Amount, 5);
    const auto &monster = TaskDatabase::GetTask(TaskType::Combat, guild.DailyCombatQuests.at(0).EntityId);
    server->Fights.OnKill(Runa().Player, monster, PlayerHit());
    EXPECT_EQ(client->Await<ProgressDailyCombatQuestMessage>().Username, "Runa");
    server->Console.Run("clan-quests Lanternkeepers");
    client->Await<RefreshDailyQuestsMessage>();

    Signe().Send(DemoteGuildMemberMessage{.PlayerName = "Runa"});
    EXPECT_EQ(client->Await<GuildMemberDemotedMessage>().PlayerName, "Runa");
    Signe().Send(KickGuildMemberMessage{.Username = "Runa"});
    EXPECT_EQ(client->Await<GuildMemberKickedMessage>().PlayerName, "Runa");
    clan.EarliestDeletion = GameTime::Now();
    Signe().Send(DeleteGuildMessage());
    client->Await<GuildDeletedMessage>();
}

TEST_F(ClansTest, CountTheBossKillsOfAllMembers)
{
    using enum PvmStatType;
    server->Clans.AddMember(server->Clans.Add("Gulls", ada), Runa().Player);
    ada.Kills = {{Griffin, 2}};
    Runa().Player.Kills = {{Griffin, 3}, {Devil, 1}};
    Eskil().Player.Kills = {{Griffin, 10}};
    SignIn();
    client->Send(RequestClanPvmStats());
    const auto stats = client->Await<RequestClanPvmStats>().Stats.value();
    EXPECT_EQ(stats.At(Griffin), 5);
    EXPECT_EQ(stats.At(Devil), 1);
}

TEST_F(ClansTest, CancelADeletionWhenTheLeaderSignsInAgain)
{
    server->Console.Run("clan-join Ada Driftwood leader");
    auto &clan = *server->Clans.Find("Driftwood");
    clan.EarliestDeletion = GameTime::Now();
    SignIn();
    client->Send(DeleteGuildMessage());
    EXPECT_GT(client->Await<GuildDeletionResponseMessage>().EarliestPossibleDeletionDate, GameTime::Now());
}

TEST_F(ClansTest, ExplainRejectedApplicationsAndInvitations)
{
    ada.GameMode = GameMode::Default;
    EXPECT_EQ(Result(Runa(), CreateGuildMessage{.GuildName = "SALTBOUND"}), guild_already_exists);
    EXPECT_EQ(Result(Runa(), CreateGuildMessage{.GuildName = "SaItbound"}), guild_already_exists)
        << "with a capital I";
    EXPECT_EQ(Result(Runa(), CreateGuildMessage{.GuildName = "a b c"}), guild_invalid_characters);
    EXPECT_EQ(Result(Runa(), SendGuildApplicationMessage{.GuildName = "Nobodys"}), guild_not_found);
    EXPECT_EQ(Result(Runa(), SendGuildApplicationMessage{.GuildName = "Gannets"}), guild_not_recruiting);
    EXPECT_EQ(Result(Runa(), SendGuildApplicationMessage{.GuildName = "Tidewalkers"}),
              guild_application_sent);
    EXPECT_EQ(Result(Runa(), SendGuildApplicationMessage{.GuildName = "Tidewalkers"}),
              application_already_active);
    EXPECT_EQ(Runa().Send(SendGuildApplicationMessage{.GuildName = "Kurohane"}), ErrorType::GenericFailure)
        << "her total level is too low";
    EXPECT_EQ(Result(Runa(), AcceptGuildInviteMessage{.GuildName = "Saltbound"}), invitation_has_expired);
    EXPECT_EQ(Signe().Send(SendGuildInviteMessage{.PlayerReceivingInvite = "Nobdy"}),
              ErrorType::PlayerNotFound);
    EXPECT_EQ(Result(Signe(), SendGuildInviteMessage{.PlayerReceivingInvite = "Ada"}),
              other_player_is_offline);
    EXPECT_EQ(Result(Signe(), SendGuildInviteMessage{.PlayerReceivingInvite = "Kelda"}),
              invited_player_is_already_in_a_guild);
    Runa().Player.Chat.Blocked = {"Signe"};
    EXPECT_EQ(Signe().Send(SendGuildInviteMessage{.PlayerReceivingInvite = "Runa"}),
              ErrorType::OtherPlayerHasBlockedYou);
    Runa().Player.GameMode = GameMode::Ironman;
    EXPECT_EQ(Signe().Send(SendGuildInviteMessage{.PlayerReceivingInvite = "Runa"}),
              ErrorType::CantInviteIronmanToClan);
}

TEST_F(ClansTest, TheBotsBuildTheirLonghallAndNoFurtherHouse)
{
    SignIn();
    auto &clan = *server->Clans.Find("Lanternkeepers");
    auto &guild = clan.Guild;
    server->Clans.AddMember(clan, ada);
    guild.Promote("Ada", GuildRank::leader);
    server->Bots.EnableHabits("clans");
    EXPECT_EQ(guild.HouseId, 0);
    EXPECT_NE(clan.BulletinMessage.find("vault"), std::string::npos);
    guild.ClanCredits = 10'000;
    for (const auto &[skill, experience] : Guild::NoExperience())
        guild.SetExperience(skill, 1e6F);
    for (const auto *house : HouseDatabase::GuildHouseList)
        for (const auto &cost : house->Costs)
            guild.Vault.AddItem(ItemDatabase::GetItem(cost.Item), cost.Amount);
    Clock::Step(61);
    EXPECT_EQ(guild.HouseId, 0) << "that is Ada's to say, while she leads the clan";
    guild.Promote("Signe", GuildRank::leader); // Ada becomes a deputy, like after the command "veteran"
    for (int minute = 0; minute < 2; ++minute)
        Clock::Step(61);
    EXPECT_EQ(guild.HouseId, 1);
    EXPECT_TRUE(guild.NextHouse() && ClanPrice(*guild.NextHouse()).CanBePaidBy(guild));
    EXPECT_EQ(clan.BulletinMessage.find("vault"), std::string::npos) << "nothing more is needed";
}

TEST_F(ClansTest, TheBotsAskForNothingMoreOnceADeputyHasBoughtTheLonghall)
{
    SignIn();
    server->Bots.EnableHabits("clans");
    auto &clan = *server->Clans.Find("Lanternkeepers");
    clan.Guild.SetHouseId(1);
    Clock::Step(61);
    EXPECT_EQ(clan.BulletinMessage.find("vault"), std::string::npos);
}

TEST_F(ClansTest, AskForTheRightLonghallMaterialsInOlderWorlds)
{
    const auto request = server->Clans.Find("Lanternkeepers")->BulletinMessage;
    server->Clans.Find("Lanternkeepers")->BulletinMessage =
        "Planks and ore for the longhall go into the vault. Thank you all!";
    server.reset();
    server = std::make_unique<PracticeServer>(port, 0, chatPort);
    EXPECT_EQ(server->Clans.Find("Lanternkeepers")->BulletinMessage, request);
}

TEST_F(ClansTest, AcceptApplicantsInSampleClansWithoutActiveAdmins)
{
    SignIn();
    server->Console.Run("clan-join Ada Tidewalkers deputy");
    Runa().Send(SendGuildApplicationMessage{.GuildName = "Tidewalkers"});
    server->Bots.EnableHabits("clans");
    EXPECT_FALSE(server->Clans.FindByPlayer(Runa().Player)) << "that is Ada's to say";
    server->Clans.RemoveMember(*server->Clans.FindByPlayer(ada), "Ada");
    Clock::Step(21);
    ASSERT_TRUE(server->Clans.FindByPlayer(Runa().Player));
    EXPECT_EQ(server->Clans.FindByPlayer(Runa().Player)->Name(), "Tidewalkers");
    EXPECT_TRUE(server->Clans.Find("Tidewalkers")->Applications.empty());
}

TEST_F(ClansTest, AcceptApplicationsThatTheBotsHaveMissed)
{
    SignIn();
    server->Clans.Find("Lanternkeepers")->Applications = {{.ApplicantName = "Ada"}};
    server->Bots.EnableHabits("clans");
    EXPECT_TRUE(server->Clans.FindByPlayer(ada));
}

TEST_F(ClansTest, SendOnlyOneInvitationPerClan)
{
    SignIn();
    for (const auto name : {BotName::Signe, BotName::Tjark})
        EXPECT_FALSE(server->Bots[name].Send(SendGuildInviteMessage{.PlayerReceivingInvite = "Ada"}));
    server->Console.Run("error Ada InventoryTooFull");
    client->Await<ErrorMessage>();
    EXPECT_EQ(client->Take<ReceiveGuildInviteMessage>()->PlayerInviting, "Signe");
    EXPECT_FALSE(client->Take<ReceiveGuildInviteMessage>());
}

TEST_F(ClansTest, InviteNobodyWhoIsChoosingAGameMode)
{
    ada.TutorialStage = {};
    const BareClient lobby(port, server->Players.IssueTicket(ada), server->WebApi.ConfigVersion());
    EXPECT_EQ(Result(Signe(), SendGuildInviteMessage{.PlayerReceivingInvite = "Ada"}),
              other_player_is_offline);
}

TEST_F(ClansTest, LetDeputiesReplaceAnInactiveLeaderBeforeMembers)
{
    auto &kelda = server->Bots[BotName::Kelda];
    server->Console.Run("clan-join Runa Driftwood");
    for (const auto &[days, claimant, isGranted] :
         {std::tuple(13, &kelda, false), {14, &kelda, true}, {29, &Runa(), false}, {30, &Runa(), true}}) {
        if (Driftwood().Guild.TryGetPlayerWithRank(GuildRank::leader)->first != "Ragnhild")
            Driftwood().Guild.Promote("Ragnhild", GuildRank::leader);
        server->Console.Run("clan-away Driftwood " + std::to_string(days));
        claimant->Send(AttemptToClaimGuildLeadershipMessage());
        EXPECT_EQ(RankOf(*claimant) == GuildRank::leader, isGranted) << days;
    }
}

TEST_F(ClansTest, AreDeletedOnlyAfterAMinuteAndAConfirmation)
{
    server->Console.Run("clan-join Runa Lanternkeepers");
    constexpr int relic = 27; // a relic cannot leave the clan
    for (const int itemId : {relic, int(EnchantedRing)})
        Runa().Player.AddItem(itemId, 1);
    EXPECT_EQ(Signe().Send(AbortGuildDeletionMessage()), ErrorType::GenericFailure);
    for (int time = 0; time < 2; ++time) {
        Signe().Send(DeleteGuildMessage());
        Clock::Step(59);
        Signe().Send(DeleteGuildMessage());
        ASSERT_TRUE(server->Clans.FindByPlayer(Signe().Player));
        Signe().Send(AbortGuildDeletionMessage());
    }
    ada.Clan.Invitations = {{.GuildName = "Lanternkeepers"}, {.GuildName = "Driftwood"}};
    Signe().Send(DeleteGuildMessage());
    Clock::Step(61);
    Signe().Send(DeleteGuildMessage());
    EXPECT_FALSE(server->Clans.Find("Lanternkeepers"));
    ASSERT_EQ(ada.Clan.Invitations.size(), 1u) << "a new clan of that name has not invited her";
    EXPECT_EQ(ada.Clan.Invitations[0].GuildName, "Driftwood");
    EXPECT_EQ(Runa().Player.GetItemAmount(relic), 0);
    EXPECT_EQ(Runa().Player.GetItemAmount(EnchantedRing), 1) << "she has enchanted it herself";
    EXPECT_EQ(server->Clans.FindByPlayer(server->Bots[BotName::Kelda].Player), &Driftwood());
    EXPECT_FALSE(Signe().Player.ClanUpgradeIsUnlocked(UpgradeType::clan_upgrade_get_up));
}

TEST_F(ClansTest, CancelADeletionWhenTheLeaderChanges)
{
    server->Console.Run("clan-join Runa Lanternkeepers deputy");
    Signe().Send(DeleteGuildMessage());
    Clock::Step(61);
    Signe().Send(PromoteGuildMemberMessage{.PlayerName = "Runa"});
    ASSERT_EQ(RankOf(Runa()), GuildRank::leader);
    Runa().Send(DeleteGuildMessage());
    EXPECT_TRUE(server->Clans.Find("Lanternkeepers"));
}

TEST_F(ClansTest, KeepMembersAndVaultAfterARestart)
{
    server->Console.Run("clan-join Runa Lanternkeepers deputy");
    const auto before = WriteRecord(server->Clans.Find("Lanternkeepers")->Guild.Vault.Items);
    Runa().Player.AddExperience(Skill::Mining, 500);
    const float mining = server->Clans.Find("Lanternkeepers")->Guild.SkillExperiences.At(Skill::Mining);
    server.reset();
    server = std::make_unique<PracticeServer>(port);

    const auto &clan = *server->Clans.Find("Lanternkeepers");
    EXPECT_EQ(RankOf(Runa()), GuildRank::deputy);
    EXPECT_EQ(WriteRecord(clan.Guild.Vault.Items), before);
    EXPECT_EQ(clan.Guild.SkillExperiences.At(Skill::Mining), mining);
    EXPECT_EQ(Runa().Player.GetClanHouseBoost(), 2);
    EXPECT_TRUE(Runa().Player.ClanUpgradeIsUnlocked(UpgradeType::clan_upgrade_get_up));
    EXPECT_EQ(server->Clans.All().size(), 12u);
}

/// Older saves can contain both names, because `İ` and `i` were different letters.
TEST_F(ClansTest, KeepAMemberWhoseNameEqualsAnother)
{
    server->Players.Add("İpek");
    auto &founder = server->Players.Add("Bo");
    server->Players.Rename(founder, "ipek");
    server->Clans.Add("Oarsmen", founder);
    server.reset();
    server = std::make_unique<PracticeServer>(port);
    EXPECT_TRUE(server->Players.Find("ipek")->Clan.Guild);
    EXPECT_FALSE(server->Players.Find("İpek")->Clan.Guild);
}

TEST_F(ClansTest, NotifyMembersOfARenamedPlayer)
{
    server->Console.Run("clan-join Ada Lanternkeepers deputy");
    server->Console.Run("clan-join Eskil Lanternkeepers deputy");
    SignIn();
    server->Players.Rename(Eskil().Player, "Eskil Storm");
    EXPECT_EQ(client->Await<PlayerLeftGuildMessage>().PlayerName, "Eskil");
    EXPECT_EQ(client->Await<PlayerJoinedGuildMessage>().PlayerJoining, "Eskil Storm");
    const auto rank = client->Await<GuildMemberPromotedMessage>();
    EXPECT_EQ(rank.PlayerName, "Eskil Storm");
    EXPECT_EQ(rank.NewRank, GuildRank::deputy);

    ASSERT_EQ(Runa().Send(SendGuildApplicationMessage{.GuildName = "Lanternkeepers", .Message = "Aye?"}),
              std::nullopt);
    client->Await<ReceiveGuildApplicationMessage>();
    server->Players.Rename(Runa().Player, "Runa Storm");
    EXPECT_EQ(client->Await<RemoveGuildApplicationMessage>().PlayerName, "Runa");
    const auto application = client->Await<ReceiveGuildApplicationMessage>();
    EXPECT_EQ(application.PlayerApplying, "Runa Storm");
    EXPECT_EQ(application.Message, "Aye?");
}

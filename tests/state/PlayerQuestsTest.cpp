/*
 * Checks how the client's daily and weekly quest lists follow server messages, kills and the
 * change of day. The fixture sets a fixed date and signs a player in. The tests then pass messages
 * to `game->Receive` and compare the lists as text through `List`. `ReceiveLists` supplies the
 * common starting lists, and tests that skip it cover the state before quests have arrived. Combat
 * tests also look at the outgoing messages in `game->sent`.
 */
#include "state/quests/PlayerQuests.h"

#include "data/combat/PlayerCombatCalc.h"
#include "engine/GameTime.h"
#include "messages/CombatMessages.h"
#include "messages/TaskMessages.h"
#include "tests/LogLines.h"
#include "tests/state/PlayerTest.h"

using enum QuestType;

namespace
{
constexpr auto Daily = QuestPeriodType::Daily;
constexpr auto Weekly = QuestPeriodType::Weekly;
// Kills in this combat task count toward `QuestCombatKillBear`, the first weekly quest in
// `ReceiveLists`.
constexpr int Boar = 2;

class PlayerQuestsTest : public PlayerTest
{
protected:
    PlayerQuestsTest()
    {
        // The date is set before the sign-in so that the session begins on this day. A later test
        // moves on to 2 July to get a new day.
        GameTime::Set(DateTime(2026, 7, 1));
        SignIn();
    }
    // The game time is shared by the whole process, so a date left in place would reach the tests
    // that run next.
    ~PlayerQuestsTest() override { GameTime::Reset(); }

    PlayerQuests &Quests() { return game->player.Quests; }
    // The daily list contains type 250, which is not a known quest, so that each test using these
    // lists also covers skipping it. The weekly kill quest needs two kills, which lets a test look
    // at the state between the first kill and completion.
    void ReceiveLists()
    {
        using enum QuestState;
        game->Receive(
            ReceiveQuestsMessage{.DailyQuests = {{QuestEasyCopperOre, InProgress, 4, 10},
                                                 {QuestType(250), InProgress, 0, 5},
                                                 {QuestEasyTinOre, CompletedRewardNotClaimed, 3, 3}},
                                 .WeeklyQuests = {{QuestCombatKillBear, InProgress, 0, 2},
                                                  {QuestCombatFindRefinedGemstone, InProgress, 0, 3}},
                                 .AvailableDailyRerolls = 1});
    }
    /// The quests with their progress and state, such as `QuestEasyCopperOre 4/10 InProgress`.
    std::string List(QuestPeriodType period)
    {
        std::string text;
        // `Find` can return null for a period without a list. The text is then empty, the same as
        // for an empty list.
        const auto *list = Quests().Find(period);
        for (const auto &quest : list ? list->Quests : std::vector<NetworkQuestEntry>())
            text += (text.empty() ? "" : ", ") + EnumName(quest.QuestType) + ' ' +
                    std::to_string(quest.Completions) + '/' + std::to_string(quest.RequiredCompletions) +
                    ' ' + EnumName(quest.QuestState);
        return text;
    }
};
} // namespace

TEST_F(PlayerQuestsTest, AppliesQuestMessages)
{
    ReceiveLists();
    // Three daily quests were received, but the one with the unknown type 250 is left out.
    EXPECT_EQ(List(Daily),
              "QuestEasyCopperOre 4/10 InProgress, QuestEasyTinOre 3/3 CompletedRewardNotClaimed");

    // The message carries no count. The client raises the progress to the required number itself,
    // here from 0/3 to 3/3.
    game->Receive(
        QuestCompletedMessage{.QuestType = QuestCombatFindRefinedGemstone, .QuestPeriodType = Weekly});
    EXPECT_EQ(List(Weekly), "QuestCombatKillBear 0/2 InProgress, "
                            "QuestCombatFindRefinedGemstone 3/3 CompletedRewardNotClaimed")
        << "the client does not count this quest";
    Clock::Step(0.3);
    // There is one toast, for the quest that was just completed. The tin ore quest arrived already
    // completed and is not announced.
    EXPECT_EQ(Toasts(),
              std::vector{GetLocalizedValue("quest_completed", GetLocalizedValue("quest_pale_gem"))});

    // A reroll removes the old quest and puts the new one at the end of the list, so the piranha
    // quest comes after the tin ore quest.
    const ResponseQuestRerollMessage swap{.Period = Daily,
                                          .OldQuestType = std::uint8_t(QuestEasyCopperOre),
                                          .NewQuest = {QuestEasyPiranha, QuestState::InProgress, 0, 7}};
    game->Receive(swap);
    game->Receive(swap); // Has no effect, because the quest was already replaced.
    EXPECT_EQ(List(Daily), "QuestEasyTinOre 3/3 CompletedRewardNotClaimed, QuestEasyPiranha 0/7 InProgress");
    // The list began with one reroll. The repeated answer must not take another one, which would
    // give -1.
    EXPECT_EQ(Quests().Find(Daily)->AvailableRerolls, 0);

    // The replacement has an unknown type. The old quest is still removed, and nothing takes its
    // place.
    game->Receive(ResponseQuestRerollMessage{
        .Period = Daily, .OldQuestType = std::uint8_t(QuestEasyPiranha), .NewQuest = {QuestType(250)}});
    EXPECT_EQ(List(Daily), "QuestEasyTinOre 3/3 CompletedRewardNotClaimed");

    NetworkClient::SessionLoginData->ShouldShowQuestsNotification = true;
    NetworkClient::SendData(ClaimQuestRewardMessage{.QuestType = QuestEasyTinOre, .Period = Daily});
    game->Receive(ClaimedQuestRewardMessage{.QuestType = QuestEasyTinOre, .QusetPeriodType = Daily});
    EXPECT_EQ(List(Daily), "QuestEasyTinOre 3/3 CompletedRewardClaimed");
    // The flag is cleared although the weekly gemstone quest still has an unclaimed reward.
    EXPECT_FALSE(NetworkClient::SessionLoginData->ShouldShowQuestsNotification);
}

TEST_F(PlayerQuestsTest, StoresTheChoiceUntilAnotherTaskBegins)
{
    game->Receive(ReceiveQuestsMessage{.QuestPlayerAction =
                                           std::uint8_t(QuestPlayerAction::ReturnToTaskAfterCompletion),
                                       .OriginalTaskType = std::uint8_t(TaskType::Woodcutting)});
    // This is a reference to the stored optional, not a copy, so the last check sees that the
    // choice has been cleared.
    const auto &choice = Quests().Choice();
    ASSERT_TRUE(choice);
    EXPECT_EQ(choice->Action, QuestPlayerAction::ReturnToTaskAfterCompletion);
    // Addresses are compared, because the choice points to the task in the database. The message
    // gives no task number, and task 0 of the type is expected.
    EXPECT_EQ(choice->TaskBeforeQuests, &TaskDatabase::GetTask(TaskType::Woodcutting, 0));
    // Starting the original type of task is enough to clear the choice.
    game->Receive(TaskStartedMessage{.TaskType = std::uint8_t(TaskType::Woodcutting)});
    EXPECT_FALSE(choice);
}

TEST_F(PlayerQuestsTest, AppliesTheValidPartsOfAReward)
{
    // The first three values go into the message, and the last three are what the player must have
    // afterwards.
    struct Case {
        int ItemId, Skill, PetId;
        int Items, Experience, Pets;
    };
    constexpr int mole = 749, mining = int(Skill::Mining);
    // The first row is valid throughout. The others replace the item, the skill or the pet with an
    // unusable value, and the remaining parts must still be applied. Skill 0 in the last row must
    // leave mining at 0.
    const Case cases[] = {{Ore, mining, mole, 5, 30, 1},
                          {9999, mining, mole, 0, 30, 1},
                          {Ore, 99, mole, 5, 0, 1},
                          {Ore, 0, 9999, 5, 0, 0}};
    for (const auto &expected : cases) {
        // A new sign-in resets the player, so the amounts do not add up over the cases. No quest
        // lists are received here, which shows that a reward does not depend on them.
        SignIn();
        NetworkClient::SendData(ClaimQuestRewardMessage{.QuestType = QuestEasyTinOre, .Period = Weekly});
        game->Receive(ClaimedQuestRewardMessage{.QuestType = QuestEasyTinOre,
                                                .QusetPeriodType = Weekly,
                                                .ItemId = expected.ItemId,
                                                .ItemAmount = 5,
                                                .ReceivedExperience = 30,
                                                .ReceivedExperienceSkill = std::uint8_t(expected.Skill),
                                                .ReceivedPetItemId = expected.PetId});
        EXPECT_EQ(game->player.GetItemAmount(Ore), expected.Items);
        EXPECT_EQ(game->player.Skills.GetExperience(Skill::Mining), expected.Experience);
        EXPECT_EQ(game->player.GetItemAmount(mole), expected.Pets);
    }
}

TEST_F(PlayerQuestsTest, IgnoresMessagesAboutUnknownQuests)
{
    // Covers a known quest that is in neither list, an unknown quest, and period 7, which is
    // neither daily nor weekly. It runs both without lists and with them.
    const auto receiveAll = [&] {
        for (const auto period : {Daily, Weekly, QuestPeriodType(7)}) {
            game->Receive(QuestCompletedMessage{.QuestType = QuestEasySpruce, .QuestPeriodType = period});
            game->Receive(QuestCompletedMessage{.QuestType = QuestType(250), .QuestPeriodType = period});
            game->Receive(ResponseQuestRerollMessage{.Period = period, .OldQuestType = 250});
        }
    };
    receiveAll();
    EXPECT_EQ(List(Daily) + List(Weekly), "");
    ReceiveLists();
    const auto before = List(Daily) + List(Weekly);
    receiveAll();
    EXPECT_EQ(List(Daily) + List(Weekly), before);
    // An empty message replaces the lists with empty ones instead of leaving the old quests in
    // place.
    game->Receive(ReceiveQuestsMessage());
    EXPECT_EQ(List(Daily) + List(Weekly), "");
}

TEST_F(PlayerQuestsTest, KnowsQuestMonstersFromTheFirstFightOn)
{
    constexpr int greatSpear = 28;
    // The accuracy bonus of this weapon is higher against a monster that an unfinished quest asks
    // for.
    sample.Equipment.PutOn(GetItem(greatSpear));
    SignIn();
    const auto &boar = TaskDatabase::GetTask(TaskType::Combat, Boar);
    const auto fight = [&] {
        NetworkClient::OnStartCombat(StartCombatMessage{.TaskId = Boar});
        return game->sent.TakeText();
    };
    const auto bonus = [&] {
        return PlayerCombatCalc::GetPlayerAccuracyEquipmentBonus(boar, AttackStyle::Stab, AttackStyle::None);
    };
    const auto plain = bonus();

    // Without quest lists, the start of a fight sends this message. Once the lists have arrived,
    // the same start sends nothing.
    EXPECT_EQ(fight(), R"({"MsgType":275})");
    // The popup flag stays off, so starting a fight does not ask for the quest window.
    EXPECT_FALSE(Quests().IsQuestPopupRequested);
    ReceiveLists();
    EXPECT_GT(bonus(), plain);
    // The quest needs two kills. At 1/2 the bonus still applies, and at 2/2 it is gone.
    FightManager::OnKill(boar, 1);
    EXPECT_GT(bonus(), plain);
    FightManager::OnKill(boar, 1);
    EXPECT_EQ(bonus(), plain) << "the quest is complete";

    game->sent.Clear();
    NetworkClient::OnStartCombat(StartCombatMessage{.TaskId = Boar});
    EXPECT_TRUE(game->sent.IsEmpty());
    // 1 July 2026 is a Wednesday, so the next day is in the same week. The daily quests are out of
    // date, while the weekly list must remain.
    GameTime::Set(DateTime(2026, 7, 2));
    EXPECT_EQ(fight(), R"({"MsgType":275})") << "a new day has other quests";
    EXPECT_TRUE(Quests().Find(Weekly));
}

TEST_F(PlayerQuestsTest, CountsAKillOnceAfterThePlayerHasLeftTheFight)
{
    ReceiveLists();
    game->fight.ImmediatelyBeginCombat(TaskDatabase::GetTask(TaskType::Combat, Boar));
    // A hit message with default values counts as one kill here.
    game->Receive(PlayerHitsEnemyMessage());
    // The gemstone quest follows in the same text, so only the beginning is compared.
    EXPECT_TRUE(List(Weekly).starts_with("QuestCombatKillBear 1/2")) << List(Weekly);
    game->fight.EndCombat(true);
    game->Receive(PlayerHitsEnemyMessage()); // The server sent this before it processed that the player left.
    EXPECT_TRUE(List(Weekly).starts_with("QuestCombatKillBear 2/2")) << List(Weekly);
}

/*
 * Fills a player's quest lists on the server and works the quest popups through clicks on the
 * client. A story typically calls SetQuests, starts the client, opens the popup with OpenQuests
 * and then picks quests with Row or BeginTask, which see just the tab that is showing. StateOf and
 * Toasts read the client's side, so a change on the server has to be synchronized before they can
 * report it.
 */
#pragma once

#include "engine/GameTime.h"
#include "screens/quests/QuestQuickStartPopup.h"
#include "screens/quests/QuestRewardClaimedPopup.h"
#include "screens/quests/QuestsHeaderButtonLogic.h"
#include "screens/quests/QuestsPopup.h"
#include "server/quests/Quests.h"
#include "state/player/PlayerData.h"
#include "state/skilling/TaskManager.h"
#include "tests/SampleItems.h"
#include "tests/stories/Story.h"
#include "tests/stories/TapToast.h"
#include "ui/navigation/GameFrame.h"
#include "ui/popups/ConfirmationPopup.h"

/// Gives the player Ann exactly the quests that a test needs, and opens them from the header.
class PlayerQuestStory : public Story
{
protected:
    static constexpr auto Daily = QuestPeriodType::Daily;
    static constexpr auto Weekly = QuestPeriodType::Weekly;
    struct QuestToAdd {
        QuestPeriodType Period;
        QuestType Type;
        int Count;
    };

    PlayerQuestStory()
    {
        GameTime::Set(DateTime(2030, 2, 6, 12)); // a Wednesday
        AddPlayer("Ann").Quests = {};
    }

    /// Finds the player on each call, because a server restart creates a new object.
    Player &Ann() { return *server->Players.Find("Ann"); }
    static PlayerData &Client() { return PlayerData::Instance(); }
    static TaskManager &Tasks() { return TaskManager::Instance(); }

    /// Replaces all quests.
    void SetQuests(std::initializer_list<QuestToAdd> quests)
    {
        // Empties the lists but keeps the periods themselves as keys.
        for (auto &[period, list] : server->Quests.ListsOf(Ann()).ByPeriod)
            list.Quests.clear();
        // The database result is dereferenced unchecked, so each type must exist there.
        for (const auto &[period, type, count] : quests)
            server->Quests.Put(Ann(), period, *QuestDatabase::TryLoadQuestByType(type), count);
    }

    // The cast to a reference throws std::bad_cast unless the lowest layer is the GameFrame, so
    // the game must already show it.
    QuestsHeaderButtonLogic &Button()
    {
        for (ViewModel &button : dynamic_cast<GameFrame &>(game->stage.layers[0]).header)
            if (auto *quests = dynamic_cast<QuestsHeaderButtonLogic *>(&button))
                return *quests;
        throw std::logic_error("The header has no button for the quests");
    }
    QuestsPopup &Quests() { return Popup<QuestsPopup>(); }
    QuestsPopupContent &Tab() { return Quests().weekly.IsActive() ? Quests().weekly : Quests().daily; }
    void OpenQuests()
    {
        Click(Button().button);
        Synchronize();
        AdvanceTime(0.3);
        ASSERT_TRUE(Quests().IsOpen());
    }
    // A quest in the other tab counts as missing and throws.
    QuestEntry &Row(QuestType type)
    {
        for (QuestEntry &row : Tab().quests)
            if (row.NetworkEntry().QuestType == type)
                return row;
        throw std::invalid_argument("There is no row for " + EnumName(type));
    }
    /// Starts a quest's task from its row, with the action to perform after the quest.
    void BeginTask(QuestType type, QuestPlayerAction action)
    {
        // This click selects the quest, which is why the next line can use selectedQuest without
        // naming the type again.
        Click(Row(type).button);
        Click(Tab().selectedQuest.begin);
        auto &start = Popup<QuestQuickStartPopup>();
        ASSERT_TRUE(start.IsOpen()) << Message();
        // The action's numeric value is the option's index, so the enum and the popup's options
        // must keep the same order.
        Click(start.options[size_t(action)].button);
        Click(start.confirm);
        Synchronize();
        AdvanceTime(0.3);
    }
    std::vector<std::string> Toasts()
    {
        std::vector<std::string> texts;
        for (const auto &toast : SoftPopupManager::Instance()->activeMessages)
            texts.push_back(toast.message.Text());
        return texts;
    }
    QuestState StateOf(QuestPeriodType period, QuestType type)
    {
        const auto *list = Client().Quests.Find(period);
        // Without a list for the period the loop runs over an empty vector, so a missing period
        // and a missing quest both give None.
        for (const auto &quest : list ? list->Quests : std::vector<NetworkQuestEntry>())
            if (quest.QuestType == type)
                return quest.QuestState;
        return QuestState::None;
    }
};

#pragma once

#include "data/skilling/TaskDatabase.h"
#include "screens/combat/CombatActiveStaticPopup.h"
#include "screens/combat/CombatContentPage.h"
#include "screens/combat/UITaskCombat.h"
#include "state/combat/CombatStateManager.h"
#include "state/combat/FightManager.h"
#include "state/player/PlayerData.h"
#include "tests/SampleItems.h"
#include "tests/stories/Story.h"
#include "ui/popups/ConfirmationPopup.h"

/// The player Ann fights monsters through the game's window.
class FightStory : public Story
{
protected:
    enum { Turkey = 0, ThornBoar = 2, BogWisp = 3, Griffin = 5, MarbleGiant = 10 };
    enum ItemId { Amulet = 25, Haunch = 115 };

    static PlayerData &Client() { return PlayerData::Instance(); }
    static FightManager &Fight() { return FightManager::Instance(); }
    static CombatState State() { return CombatStateManager::Instance().State(); }
    static CombatContentPage &Page() { return ActivePage<CombatContentPage>(); }
    static CombatActiveStaticPopup &Banner() { return CombatActiveStaticPopup::Instance(); }
    /// Finds the player on each call, because a server restart creates a new object.
    Player &Ann() { return *server->Players.Find("Ann"); }

    void SetUp() override
    {
        Story::SetUp();
        auto &ann = AddPlayer("Ann");
        for (const auto skill :
             {Skill::Rigour, Skill::Strength, Skill::Defence, Skill::Archery, Skill::Health})
            ann.SetLevel(skill, 60);
    }
    /// Gives the player one item, or removes all items of this type if there are some. This changes which
    /// slots are free.
    void GiveOrTake(int itemId)
    {
        const auto amount = Ann().GetItemAmount(itemId);
        server->Console.Run((amount > 0 ? "take Ann " : "give Ann ") + ItemDatabase::GetItem(itemId).Name +
                            ' ' + std::to_string(amount > 0 ? amount : 1));
    }
    /// Changes a monster's game data. Call it before the player signs in.
    void ChangeMonster(int taskId, const std::function<void(JsonObject &monster)> &change)
    {
        const auto name = TaskDatabase::GetTask(TaskType::Combat, taskId).Name;
        ChangeGameData([&](Json &document) {
            for (auto &zone : document.at("Tasks").at("Combat").as_array())
                for (auto &monster : zone.at("Items").as_array())
                    if (monster.at("Name").as_string() == name)
                        change(monster.as_object());
        });
    }
    /// Makes the amulet heal the player with each hit. Call it before the player signs in.
    void MakeAmuletHeal()
    {
        ChangeGameData([](Json &document) {
            for (auto &item : document.at("Items").at("Items").as_array())
                if (item.at("ItemId") == int(Amulet))
                    item.at("TriggerEffects").at(0) = {
                        {"TriggerType", 1}, {"TriggerChancePercentage", 100}, {"TriggerPower", 0.1}};
        });
    }
    static Json Loot(std::initializer_list<int> itemIds)
    {
        JsonArray rows;
        for (const int itemId : itemIds)
            rows.push_back(
                JsonObject{{"ItemId", itemId}, {"ItemAmountMin", 1}, {"ItemAmountMax", 1}, {"Weight", 10.0}});
        return rows;
    }

    void EnterLobby(int taskId)
    {
        if (NavigationManager::Instance().ActiveContent() != Content::Combat)
            Open(Content::Combat);
        Page().Panels()->SelectPanel(
            Page().GetTabIndexOfMonster(TaskDatabase::GetTask(TaskType::Combat, taskId).Name));
        Click(Page().FindTile(taskId)->button);
    }
    void Begin()
    {
        Click(Page().lobby.startFight);
        ASSERT_TRUE(WaitUntil([] { return Fight().IsRunning(); }));
    }
    /// Lets the fight continue until the condition is true. Returns false on timeout.
    [[nodiscard]] static bool FightsUntil(const std::function<bool()> &happened)
    {
        return StepUntil(happened, 0.05);
    }
    static std::int64_t Held(int itemId) { return Client().GetItemAmount(itemId); }
};

#pragma once

#include "data/skilling/JobTask.h"
#include "screens/items/BaseInfoLogic.h"
#include "ui/ViewModel.h"

/// The tile of a task. Shows its costs and rewards, requests its start from the server, and shows the
/// progress while it is running. `TaskManager` stores which task is running.
class UITask : public ViewModel
{
    VIEW_MODEL(UITask)
    WIDGET(button) ///< The whole tile, with the task's name.
    WIDGET(icon)
    WIDGET(levelRequirement)
    WIDGET(info) ///< Experience and duration of a cycle.
    WIDGET(owned)
    WIDGET(lock)        ///< Visible if the player's level is too low.
    WIDGET(progress)    ///< Visible while the task is running.
    WIDGET(productInfo) ///< Icon that shows information about the product.

public:
    const ::TaskType TaskType;
    const JobTask &Task;
    const Item *const ItemReward; ///< `nullptr` for a task without a product.

    UITask(ViewModel *parent, ::TaskType type, const JobTask &task);

    bool Running() const;
    /// Duration of a cycle in milliseconds, with the player's boosts.
    float GetTaskTimeWithModifiers() const;

    /// Requests the start of the task, or shows why the player cannot start it. Also works if the tile is
    /// hidden. `actionAfterQuest` is a `QuestPlayerAction`, or -1 if the task does not belong to a quest.
    void SendStartTaskRequest(int actionAfterQuest = -1);
    /// Requests the start without the checks of `SendStartTaskRequest`. If the player has consumables for
    /// this skill, asks first whether to use them. `actionAfterQuest` is a `QuestPlayerAction`, or -1 if the
    /// task does not belong to a quest.
    void FinalizeTaskStartRequest(int actionAfterQuest = -1);
    /// Shows the items that the player lacks for one completion. Uses the amounts in the game data, without
    /// the reductions that the player may have.
    void ShowMissingIngredients() const;

protected:
    void OnShown() override { ShowWhetherRunning(); }
    void OnHidden() override;

    virtual void OnPressed() { SendStartTaskRequest(); }
    virtual void UpdateText();

    static std::string WithOneDecimalAtMost(float number);

private:
    std::string DescribeCycle() const;
    void ShowIcon();
    void ShowWhetherRunning();
    Routine<> MoveBar();
    void OfferSymbolJewellery() const;

    ItemInfoLogic hoverInfo{productInfo};
    SingleRoutine bar;
};

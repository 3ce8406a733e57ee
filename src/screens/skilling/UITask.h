#pragma once

#include "data/skilling/JobTask.h"
#include "screens/items/BaseInfoLogic.h"
#include "ui/Screen.h"

/// The tile of a task: says what it takes and brings, asks the server to start it, and shows its bar while
/// it runs. Which task runs is the `TaskManager`'s to know.
class UITask : public Screen
{
    SCREEN(UITask)
    WIDGET(button) ///< all of it, with the task's name
    WIDGET(icon)
    WIDGET(levelRequirement)
    WIDGET(info) ///< experience and time
    WIDGET(owned)
    WIDGET(lock)        ///< shown while the level is too low
    WIDGET(progress)    ///< shown while it runs
    WIDGET(productInfo) ///< a sign that tells more of what it makes

public:
    const ::TaskType TaskType;
    const JobTask &Task;
    const Item *const ItemReward; ///< null for a task without a product

    UITask(Screen *above, ::TaskType type, const JobTask &task);

    bool Running() const;
    bool IsUnlocked() const;
    /// One cycle in milliseconds.
    float GetTaskTimeWithModifiers() const;

    /// The quest action that the next start serves; -1 for none.
    void SetQuestInteractionIndex(int index) { questInteractionIndex = index; }
    /// Asks the server to start the task, or tells the player what stands in the way. It works on a hidden
    /// tile, too.
    void SendStartTaskRequest();
    /// The same after the checks: offers a consumable if there is one.
    void FinalizeTaskStartRequest();

protected:
    void OnShown() override;
    void OnHidden() override;

    virtual void OnPressed() { SendStartTaskRequest(); }
    /// Brings all that the tile says up to date.
    virtual void UpdateText();
    /// Whether being shown forgets the quest action.
    virtual bool ForgetsQuestAction() const { return true; }

    static std::string WithOneDecimalAtMost(float number);

private:
    std::string DescribeCycle() const;
    void ShowIcon();
    void ShowWhetherRunning();
    Routine<> MoveBar();
    void ShowMissingIngredients() const;
    void OfferSymbolJewellery() const;

    ItemInfoLogic hoverInfo{productInfo};
    int questInteractionIndex = -1;
    RoutineSlot bar;
};

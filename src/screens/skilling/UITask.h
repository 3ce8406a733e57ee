#pragma once

#include "base/OrderedMap.h"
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

    UITask(Screen *parent, ::TaskType type, const JobTask &task);

    bool Running() const;
    /// One cycle in milliseconds.
    float GetTaskTimeWithModifiers() const;

    /// Asks the server to start the task, or tells the player what stands in the way. It works on a hidden
    /// tile, too. The quest action is the one that this start serves; -1 for none.
    void SendStartTaskRequest(int questActionIndex = -1);
    /// The same after the checks: offers a consumable if there is one.
    void FinalizeTaskStartRequest(int questActionIndex = -1);
    /// What the player lacks for so many completions. The amounts are those of the recipe, before any
    /// reduction.
    OrderedMap<const Item *, int> FindMissingIngredients(int completions) const;
    void ShowMissingIngredients(int completions = 1) const;

protected:
    void OnShown() override { ShowWhetherRunning(); }
    void OnHidden() override;

    virtual void OnPressed() { SendStartTaskRequest(); }
    /// Brings all that the tile says up to date.
    virtual void UpdateText();

    static std::string WithOneDecimalAtMost(float number);

private:
    std::string DescribeCycle() const;
    void ShowIcon();
    void ShowWhetherRunning();
    Routine<> MoveBar();
    void OfferSymbolJewellery() const;

    ItemInfoLogic hoverInfo{productInfo};
    RoutineSlot bar;
};

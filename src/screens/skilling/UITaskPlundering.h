#pragma once

#include "screens/skilling/UITask.h"

/// The tile of a task that can fail: says how likely it succeeds and which skills help, and leads to what it
/// can bring and, while it runs, to what it has brought.
class UITaskPlundering : public UITask
{
    SCREEN(UITaskPlundering)
    WIDGET(successChance)
    WIDGET(lootButton)
    WIDGET(infoButton)
    Q_PROPERTY(QStringList advantages READ Advantages CONSTANT)

public:
    UITaskPlundering(Screen *parent, ::TaskType type, const JobTask &task);

protected:
    void UpdateText() override;

private:
    /// The names of the skills that help.
    QStringList Advantages() const;
};

/*
 * Tracks the selected button by its index in `Buttons`. The index may point past the end, for
 * example while the list is empty, so the active button is looked up through `ActiveButton`, which
 * then returns `nullptr`.
 */
#include "ui/widgets/SelectableButtonManager.h"

void SelectableButtonManager::AddButton(SelectableButton &button)
{
    Buttons.push_back(&button);
    if (Buttons.size() == 1 && activeButtonIndex == 0)
        button.Select();
}

void SelectableButtonManager::RemoveButton(SelectableButton &button, std::optional<int> newIndex)
{
    std::erase(Buttons, &button);
    // Only the index changes, no button is selected or deselected. If the third of three buttons
    // is selected and the first is removed, the caller passes 1.
    activeButtonIndex = newIndex.value_or(activeButtonIndex);
}

void SelectableButtonManager::SelectButton(int index)
{
    if (index < 0 || size_t(index) >= Buttons.size())
        return;
    // The old button is deselected first, so that its field gives up the focus before the new one
    // takes it.
    if (auto *active = ActiveButton())
        active->Deselect();
    activeButtonIndex = index;
    Buttons[size_t(index)]->Select();
}

void SelectableButtonManager::ResetButtons()
{
    Buttons.clear();
    activeButtonIndex = 0;
}

void SelectableButtonManager::ClearButtons()
{
    // The buttons have to be hidden before `ResetButtons` empties the list.
    for (auto *button : Buttons)
        button->SetVisible(false);
    ResetButtons();
}

void SelectableButtonManager::pressEnter()
{
    if (auto *active = ActiveButton())
        active->PressEnter();
}

SelectableButton *SelectableButtonManager::ActiveButton() const
{
    const auto index = size_t(activeButtonIndex);
    return index < Buttons.size() ? Buttons[index] : nullptr;
}

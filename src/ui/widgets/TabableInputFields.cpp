/*
 * Follows the focus through a form's fields, so that Tab continues from the field the player
 * clicked last.
 */
#include "ui/widgets/TabableInputFields.h"

#include "data/loading/FullReadonlyDatabase.h"

void TabableInputFields::Setup(std::vector<TextField *> inputFields, Widget &actionButton)
{
    this->inputFields = std::move(inputFields);
    // Loops over the member, because the parameter has been moved from.
    for (size_t index = 0; auto *field : this->inputFields) {
        subscriptions.Subscribe(field->OnFocus, [this, index = index++](bool focused) {
            if (focused)
                currentIndex = index;
        });
        subscriptions.Subscribe(field->OnSubmit, [this, &actionButton] {
            if (!RequireDatabaseInitialization || FullReadonlyDatabase::AllConfigData())
                actionButton.click();
        });
    }
}

void TabableInputFields::SelectInputFieldByIndex(size_t index)
{
    // `at` throws for a bad index before anything has changed.
    auto *next = inputFields.at(index);
    if (index != currentIndex)
        inputFields[currentIndex]->SetFocused(false);
    // Set here as well as by `OnFocus`, because a disabled field refuses the focus. Tab can then
    // still move past it.
    currentIndex = index;
    next->SetFocused(true);
}

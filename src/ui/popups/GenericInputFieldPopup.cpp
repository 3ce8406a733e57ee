#include "ui/popups/GenericInputFieldPopup.h"

#include "engine/LocalizationManager.h"

GenericInputFieldPopup::GenericInputFieldPopup()
{
    const auto submit = [this] {
        if (const auto callback = confirmCallback; callback && IsOpen())
            callback(input.TrimmedText());
    };
    WhileActive(confirm.OnClick, submit);
    WhileActive(input.OnSubmit, submit);
}

void GenericInputFieldPopup::Setup(std::string_view localizedTitle, std::string_view initialText,
                                   int maxCharacters,
                                   std::function<void(const std::string &)> confirmCallback)
{
    const bool isSameTitle = title.Text() == localizedTitle;
    title.SetMarkup(localizedTitle);
    confirm.SetMarkup(LocalizationManager::GetLocalizedValue("confirm"));
    input.SetLimit(maxCharacters); // first, or the view cuts the text to the previous limit
    if (!initialText.empty() || !isSameTitle)
        input.SetText(initialText);
    this->confirmCallback = std::move(confirmCallback);
    Show();
}

#include "ui/popups/GenericInputFieldPopup.h"

#include "engine/LocalizationManager.h"

GenericInputFieldPopup::GenericInputFieldPopup() : BaseHardPopup(HardPopup::GenericInputFieldPopup)
{
    const auto answer = [this] {
        if (const auto callback = confirmCallback)
            callback(input.Text());
    };
    WhileActive(confirm.OnClick, answer);
    WhileActive(input.OnSubmit, answer);
}

void GenericInputFieldPopup::Setup(std::string_view localizedTitle, std::string_view currentInputFieldMessage,
                                   int maxCharacters,
                                   std::function<void(const std::string &)> confirmCallback)
{
    title.SetMarkup(localizedTitle);
    confirm.SetMarkup(LocalizationManager::GetLocalizedValue("confirm"));
    if (!currentInputFieldMessage.empty())
        input.SetText(currentInputFieldMessage);
    input.SetLimit(maxCharacters);
    this->confirmCallback = std::move(confirmCallback);
    Show();
}

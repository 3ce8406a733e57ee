#include "ui/text/LocalizationText.h"

#include "engine/LocalizationManager.h"

LocalizationText::LocalizationText()
{
    languages = LocalizationManager::OnLanguageSet.Subscribe([this] { UpdateLocalization(); });
}

void LocalizationText::UpdateLocalization()
{
    if (!key.empty())
        SetMarkup(LocalizationManager::GetLocalizedValue(key));
}

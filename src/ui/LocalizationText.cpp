/*
 * Shows the text for a key and looks it up again whenever the language is set. While the key is
 * empty, the current text stays.
 */
#include "ui/LocalizationText.h"

#include "engine/LocalizationManager.h"

LocalizationText::LocalizationText()
{
    languages = LocalizationManager::OnLanguageSet.Subscribe([this] { UpdateLocalization(); });
}

void LocalizationText::SetKeyRuntime(std::string_view key)
{
    if (key == this->key)
        return;
    this->key = key;
    Q_EMIT keyChanged();
}

void LocalizationText::UpdateLocalization()
{
    if (!key.empty())
        SetMarkup(LocalizationManager::GetLocalizedValue(key));
}

void LocalizationText::SetViewKey(const QString &key)
{
    SetKeyRuntime(key.toStdString());
    // SetKeyRuntime only stores the key, so a change from the view is displayed here.
    UpdateLocalization();
}

#pragma once

#include "ui/Screen.h"
#include "ui/widgets/DropDown.h"
#include "ui/widgets/TextField.h"
#include "ui/widgets/Toggle.h"

/// What applicants are told of the clan, for its leader and deputies to set. Switch and category change only
/// when the server has agreed.
class GuildManagementUI : public Screen
{
    SCREEN(GuildManagementUI)
    CONTROL(Toggle, recruiting)
    CONTROL(DropDown, category)
    CONTROL(TextField, minimumTotalLevel)
    WIDGET(setMinimumTotalLevel)
    CONTROL(TextField, language)
    WIDGET(setLanguage)
    WIDGET(setRecruitmentMessage)

public:
    explicit GuildManagementUI(Screen *parent);

protected:
    void OnHidden() override;

private:
    /// A field of which this is shown. Only another value replaces what the player may be typing there.
    struct Entry {
        TextField &Field;
        std::string Shown;

        void Show(const std::string &value);
    };

    void FollowControls();
    void ShowChoices();
    void ShowFields();
    static void OnCategoryDropdownValueChanged(int index);
    void OnSetMinimumTotalLevelButtonPressed();
    void OnSetLanguageButtonPressed();
    static void OnSetRecruitmentMessageButtonPressed();
    static void OpenPopupToSetupRecruitmentMessage();

    Entry levelEntry{minimumTotalLevel, {}}, languageEntry{language, {}};
};

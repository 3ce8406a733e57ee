#pragma once

#include "ui/ViewModel.h"
#include "ui/widgets/DropDown.h"
#include "ui/widgets/TextField.h"
#include "ui/widgets/Toggle.h"

/// The clan's recruitment settings, for the leader and the deputies. The toggle and the category change only
/// when the server has confirmed them.
class GuildManagementUI : public ViewModel
{
    VIEW_MODEL(GuildManagementUI)
    CONTROL(Toggle, recruiting)
    CONTROL(DropDown, category)
    CONTROL(TextField, minimumTotalLevel)
    WIDGET(setMinimumTotalLevel)
    CONTROL(TextField, language)
    WIDGET(setLanguage)
    WIDGET(setRecruitmentMessage)

public:
    explicit GuildManagementUI(ViewModel *parent);

protected:
    void OnHidden() override;

private:
    /// A text field with the value that it last showed. The text is only replaced when the value has changed,
    /// because the player may be typing.
    struct SyncedField {
        TextField &Field;
        std::string ShownValue;

        void Show(const std::string &value);
    };

    void SubscribeToControls();
    void ShowRecruiting();
    void ShowFields();
    static void OnCategoryDropdownValueChanged(int index);
    void OnSetMinimumTotalLevelButtonPressed();
    void OnSetLanguageButtonPressed();
    static void OnSetRecruitmentMessageButtonPressed();
    static void OpenPopupToSetupRecruitmentMessage();

    SyncedField levelField{minimumTotalLevel, {}}, languageField{language, {}};
};

/*
 * Shows the clan's recruitment settings and sends the player's changes to the server. The handlers
 * for category, level and language compare the input with the current clan and send a message
 * without touching the local clan data. The answer comes back as an event, after which
 * `ShowRecruiting` or `ShowFields` reads the clan again. The level and language fields also
 * remember the text last shown, which lets a refresh leave unfinished input alone. The recruitment
 * message has its own dialog and may have to be fetched first.
 */
#include "screens/clan/GuildManagementUI.h"

#include "base/NumberFormat.h"
#include "base/ProfanityFilter.h"
#include "data/clan/GuildNames.h"
#include "data/clan/LanguageManager.h"
#include "engine/LocalizationManager.h"
#include "messages/ClanMessages.h"
#include "screens/clan/RecruitmentTexts.h"
#include "session/NetworkClient.h"
#include "session/Requests.h"
#include "state/clan/GuildManager.h"
#include "ui/popups/GenericInputFieldPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/OpenPopup.h"
#include "ui/popups/Popups.h"

GuildManagementUI::GuildManagementUI(ViewModel *parent) : ViewModel(parent)
{
    // A click only reports the choice. `ShowRecruiting` selects the new category once the clan has
    // it.
    category.SelectsOnClick = false;
    // Returning false keeps the toggle where it is. `ShowRecruiting` moves it later with `SetOn`,
    // when the clan details change.
    recruiting.MayChange = [](bool on) {
        NetworkClient::SendData(GuildUpdateRecruitmentStateMessage{.Value = on});
        Log::Info(on ? "Recruitment toggled on" : "Recruitment toggled off");
        return false;
    };
    SubscribeToControls();
    KeepFresh([this] { ShowRecruiting(); }, GuildManager::OnGuildDetailsChanged);
    KeepFresh([this] { ShowFields(); }, NetworkEvents::OnGuildStateReceived,
              NetworkEvents::OnGuildPrimaryLanguageUpdated,
              NetworkEvents::OnGuildTotalLevelRequirementUpdated);
    // If the server rejects a new value, shows the previous one again. Clearing `ShownValue` makes
    // `ShowFields` update that text field.
    WhileActive(Requests::OnRejected, [this](MessageType request, const Json &) {
        if (request == GuildUpdateMinimumTotalLevelRequirementMessage::Type)
            levelField.ShownValue.clear();
        if (request == GuildUpdatePrimaryLanguageMessage::Type)
            languageField.ShownValue.clear();
        ShowFields();
    });
}

/// Closes the dialog for the recruitment message, because the player may have lost the permission to change
/// it.
void GuildManagementUI::OnHidden()
{
    PopupManager::Instance().ClosePopupIfActive(HardPopup::GenericInputFieldPopup);
    // The next `ShowFields` then writes both fields again, so unfinished input does not come back
    // with the panel.
    levelField.ShownValue.clear();
    languageField.ShownValue.clear();
}

void GuildManagementUI::SyncedField::Show(const std::string &value)
{
    // `std::exchange` stores the new value and returns the old one. If "10" was shown and the
    // player has typed "25", `Show("10")` keeps "25", while `Show("30")` replaces it.
    if (std::exchange(ShownValue, value) != value)
        Field.SetText(value);
}

void GuildManagementUI::SubscribeToControls()
{
    WhileActive(category.OnSelect, OnCategoryDropdownValueChanged);
    const auto setLevel = [this] { OnSetMinimumTotalLevelButtonPressed(); };
    WhileActive(setMinimumTotalLevel.OnClick, setLevel);
    WhileActive(minimumTotalLevel.OnSubmit, setLevel);
    const auto setOurLanguage = [this] { OnSetLanguageButtonPressed(); };
    WhileActive(setLanguage.OnClick, setOurLanguage);
    WhileActive(language.OnSubmit, setOurLanguage);
    WhileActive(setRecruitmentMessage.OnClick, OnSetRecruitmentMessageButtonPressed);
    // The requested message arrives here and opens the dialog that the click could not open yet.
    WhileActive(NetworkEvents::OnGuildRecruitmentMessageReceived, OpenPopupToSetupRecruitmentMessage);
}

void GuildManagementUI::ShowRecruiting()
{
    const auto *guild = GuildManager::FindOurGuild();
    if (!guild)
        return;
    recruiting.SetOn(guild->IsRecruiting);
    RecruitmentTexts::FillCategories(category, guild->Status);
    if (const auto *chosen = category.SelectedEntry())
        category.SetText(RecruitmentTexts::LabelledValue("category", chosen->Text()));
}

void GuildManagementUI::ShowFields()
{
    const auto *guild = GuildManager::FindOurGuild();
    if (!guild)
        return;
    levelField.Show(std::to_string(guild->MinimumTotalLevelRequired));
    languageField.Show(RecruitmentTexts::LanguageOrEnglish(guild->PrimaryLanguage));
}

void GuildManagementUI::OnCategoryDropdownValueChanged(int index)
{
    // The index is a position in the list of enum members, so the dropdown has to keep that order.
    // `at` throws if the index is out of range.
    const auto chosen = ClanCategory(MembersOf<ClanCategory>().All().at(size_t(index)).value);
    if (chosen == GuildManager::GetOurGuild().Status)
        return Log::Info("Already in this category");
    Log::Info("Selected category: " + EnumName(chosen));
    NetworkClient::SendData(GuildUpdateStatusMessage{.Status = chosen});
}

void GuildManagementUI::OnSetMinimumTotalLevelButtonPressed()
{
    // Input that cannot be read as a number is ignored without a message.
    const auto level = NumberFormat::ReadInt(minimumTotalLevel.Text());
    if (!level)
        return;
    if (*level == GuildManager::GetOurGuild().MinimumTotalLevelRequired)
        return Log::Info("Already set to this value");
    if (!Guild::CanRequireTotalLevel(*level))
        return Popups::ShowLocalized("invalid_input", {Guild::MaxRequiredTotalLevel});
    NetworkClient::SendData(GuildUpdateMinimumTotalLevelRequirementMessage{.MinimumTotalLevel = *level});
}

void GuildManagementUI::OnSetLanguageButtonPressed()
{
    if (language.Text().empty())
        return;
    const auto name = LanguageManager::Read(language.Text());
    if (!name)
        return Popups::ShowLocalized("invalid_clan_language", {language.Text()});
    // The typed text may differ from the name that `Read` returns for it, so the field is set back
    // to the usual form.
    if (*name == GuildManager::GetOurGuild().PrimaryLanguage) {
        Log::Info("Already set to this value");
        return language.SetText(RecruitmentTexts::LanguageOrEnglish(*name));
    }
    NetworkClient::SendData(GuildUpdatePrimaryLanguageMessage{.Language = *name});
}

/// Opens the dialog for the recruitment message. The server sends this message only on request, so the first
/// click requests it.
void GuildManagementUI::OnSetRecruitmentMessageButtonPressed()
{
    if (GuildManager::GetOurGuild().RecruitmentMessage.empty())
        NetworkClient::SendAndWait(GuildRequestRecruitmentMessageMessage());
    else
        OpenPopupToSetupRecruitmentMessage();
}

void GuildManagementUI::OpenPopupToSetupRecruitmentMessage()
{
    // Matters after `SendAndWait`. When the message was already there, no wait has been started.
    Popups::HideLoading();
    Popups::Open<GenericInputFieldPopup>(
        LocalizationManager::GetLocalizedValue("set_clan_recruitment_message"),
        GuildManager::GetOurGuild().RecruitmentMessage, GuildNames::MaxRecruitmentMessageLength,
        [](const std::string &message) {
            // The dialog stays open in this case, so the player can correct the text.
            if (ProfanityFilter::ContainsProfanity(message))
                return Popups::ShowError("text_contains_profanity");
            NetworkClient::SendData(GuildUpdateRecruitmentMessageMessage{.RecruitmentMessage = message});
            // The dialog closes at once, without waiting for the server's answer.
            PopupManager::Instance().GetPopup<GenericInputFieldPopup>()->Hide();
        });
}

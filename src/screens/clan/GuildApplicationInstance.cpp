/*
 * Fills a row with an applicant's name, level and message, and passes the name on when the row is
 * clicked.
 */
#include "screens/clan/GuildApplicationInstance.h"

#include "base/Utf8.h"
#include "engine/LocalizationManager.h"
#include "messages/PayloadRecords.h"
#include "screens/clan/GuildRequests.h"
#include "ui/text/Markup.h"

GuildApplicationInstance::GuildApplicationInstance(ViewModel *parent) : ViewModel(parent)
{
    // The button's text identifies the application, so `Setup` must put the plain name there,
    // without any decoration.
    WhileActive(button.OnClick, [this] { GuildRequests::AnswerApplication(button.Text()); });
}

void GuildApplicationInstance::Setup(const GuildApplicationForLogin &application)
{
    const int level = application.TotalLevelAtTimeOfApplication;
    button.SetText(application.ApplicantName);
    totalLevel.SetMarkup(Markup::Localized("total_level_profile", {level}));
    // A level of 0 is not shown.
    totalLevel.SetVisible(level > 0);
    const auto messageText = Utf8::ToSingleLine(application.Message);
    message.SetText(messageText.empty()
                        ? LocalizationManager::GetLocalizedValue("user_left_no_application_message")
                        : messageText);
}

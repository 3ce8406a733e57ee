#include "ui/popups/GenericPopup.h"

#include "engine/LocalizationManager.h"

namespace
{
struct NoticeLook {
    std::string_view Title, Icon, Color;
};

NoticeLook LookOf(Notice notice)
{
    switch (notice) {
    case Notice::Success:
        return {"notice_success", "tick", "success"};
    case Notice::Refusal:
        return {"notice_refusal", "padlock", "warning"};
    case Notice::Death:
        return {"notice_death", "death-skull", "danger"};
    case Notice::FightOver:
        return {"notice_fight_over", "crossed-swords", "danger"};
    case Notice::Victory:
        return {"notice_victory", "laurels-trophy", "lamp"};
    case Notice::Invitation:
        return {"notice_invitation", "envelope", "info"};
    case Notice::Assignment:
        return {"exterminating", "wolf-trap", "info"};
    case Notice::ConnectionLost:
        return {"notice_connection_lost", "unplugged", "danger"};
    default:
        return {"notice", "info", "muted"};
    }
}
} // namespace

GenericPopup::GenericPopup()
{
    OnlyInforms = true;
}

void GenericPopup::Setup(std::string_view message, BaseHardPopup *popupBeneath,
                         bool dontHideFromOutsideScript)
{
    FinishHiding();
    this->message.SetMarkup(message);
    SetKind(Notice::Other);
    this->popupBeneath = popupBeneath;
    DontHideFromOutsideScript = dontHideFromOutsideScript;
    CloseFromBackgroundClick = true;
    if (popupBeneath)
        popupBeneath->Hide();
    ShowAnew();
    MoveToFront();
}

void GenericPopup::SetupAndLocalize(std::string_view localizationKey)
{
    FinishHiding();
    message.SetMarkup(LocalizationManager::GetLocalizedValue(localizationKey));
    SetKind(Notice::Other);
    CloseFromBackgroundClick = true;
    ShowAnew();
}

void GenericPopup::SetKind(Notice notice)
{
    const auto look = LookOf(notice);
    kind.SetText(LocalizationManager::GetLocalizedValue(look.Title));
    kind.SetIcon(look.Icon);
    kind.SetColor(look.Color);
}

void GenericPopup::Hide()
{
    BaseHardPopup::Hide();
    if (auto *beneath = std::exchange(popupBeneath, nullptr))
        beneath->Show();
}

void GenericPopup::Close()
{
    // Kept any longer, it would bring back a popup closed long ago.
    popupBeneath = nullptr;
    BaseHardPopup::Close();
}

#include "ui/popups/GenericPopup.h"

#include "engine/LocalizationManager.h"

namespace
{
struct MessageStyle {
    std::string_view Title, Icon, Color;
};

MessageStyle StyleOf(MessageKind messageKind)
{
    switch (messageKind) {
    case MessageKind::Success:
        return {"notice_success", "tick", "success"};
    case MessageKind::Refusal:
        return {"notice_refusal", "padlock", "warning"};
    case MessageKind::Death:
        return {"notice_death", "death-skull", "danger"};
    case MessageKind::FightOver:
        return {"notice_fight_over", "crossed-swords", "danger"};
    case MessageKind::Victory:
        return {"notice_victory", "laurels-trophy", "accent"};
    case MessageKind::Invitation:
        return {"notice_invitation", "envelope", "info"};
    case MessageKind::Assignment:
        return {"exterminating", "wolf-trap", "info"};
    case MessageKind::ConnectionLost:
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

void GenericPopup::Setup(std::string_view message, BaseHardPopup *popupBeneath, bool keepOnTabChange)
{
    FinishHiding();
    this->message.SetMarkup(message);
    SetKind(MessageKind::Other);
    this->popupBeneath = popupBeneath;
    DontHideFromOutsideScript = keepOnTabChange;
    CloseFromBackgroundClick = true;
    if (popupBeneath)
        popupBeneath->Hide();
    Reopen();
    MoveToFront();
}

void GenericPopup::SetupAndLocalize(std::string_view localizationKey)
{
    FinishHiding();
    message.SetMarkup(LocalizationManager::GetLocalizedValue(localizationKey));
    SetKind(MessageKind::Other);
    CloseFromBackgroundClick = true;
    Reopen();
}

void GenericPopup::SetKind(MessageKind messageKind)
{
    const auto style = StyleOf(messageKind);
    kind.SetText(LocalizationManager::GetLocalizedValue(style.Title));
    kind.SetIcon(style.Icon);
    kind.SetColor(style.Color);
}

void GenericPopup::Hide()
{
    BaseHardPopup::Hide();
    if (auto *beneath = std::exchange(popupBeneath, nullptr))
        beneath->Show();
}

void GenericPopup::Close()
{
    // Clears `popupBeneath`. Otherwise, a later call of `Hide` could show that popup again, long after the
    // player has closed it.
    popupBeneath = nullptr;
    BaseHardPopup::Close();
}

#include "ui/popups/PopupManager.h"

#include "engine/FrameFlag.h"
#include "engine/LocalizationManager.h"
#include "engine/Scenes.h"
#include "ui/navigation/TutorialState.h"
#include "ui/popups/ConfirmationPopup.h"
#include "ui/popups/GenericInputFieldPopup.h"
#include "ui/popups/GenericPopup.h"
#include "ui/popups/HardPopup.h"
#include "ui/popups/LoadingPopup.h"
#include "ui/popups/ShortHoverInfoPopup.h"

namespace
{
PopupManager *instance = nullptr;
}

void PopupBackground::click()
{
    PopupManager::Instance().OnBackgroundClick();
}

PopupManager::PopupManager(ViewModel *parent) : ViewModel(parent)
{
    if (instance)
        throw std::logic_error("There is already a popup manager");
    instance = this;
    Register<GenericPopup, ShortHoverInfoPopup, LoadingPopup, ConfirmationPopup, GenericInputFieldPopup,
             BarePopup<HardPopup::ShopPopup>>();
    subscriptions.Subscribe(Scenes::OnSceneCreated, [this] {
        // Stores whether the player has been waiting for the new scene. If so, popups that open together with
        // the scene accept clicks and keys immediately. Players always wait for the scene "Game", even if the
        // loading popup has already closed.
        hasWaitedForScene = GetPopup<LoadingPopup>()->IsActive() || Scenes::ActiveScene() == "Game";
        CloseAllActivePopups();
    });
    subscriptions.Subscribe(LocalizationManager::OnFormattingError, [this](const std::string &key) {
        SetupHardPopup<GenericPopup>().Setup("Localization has a formatting error. Key:<br>" + key);
    });
}

PopupManager::~PopupManager()
{
    registeredPopups.clear();
    instance = nullptr;
}

PopupManager &PopupManager::Instance()
{
    if (!instance)
        throw std::logic_error("There is no popup manager");
    return *instance;
}

void PopupManager::Add(std::unique_ptr<BaseHardPopup> popup)
{
    if (GetPopup(popup->Popup()))
        throw std::logic_error("There are two popups for " + EnumName(popup->Popup()));
    InsertPopup(std::move(popup), registeredPopups.end());
}

BaseHardPopup &PopupManager::InsertPopup(std::unique_ptr<BaseHardPopup> popup, OwnedPopups::iterator position)
{
    connect(popup.get(), &ViewModel::activeChanged, this, &PopupManager::stackChanged);
    connect(popup.get(), &ViewModel::stackingOrderChanged, this, &PopupManager::stackChanged);
    connect(&popup->window, &Widget::motionChanged, this, &PopupManager::stackChanged);
    return **registeredPopups.insert(position, std::move(popup));
}

BaseHardPopup &PopupManager::SetupHardPopup(HardPopup popup, bool hideActive, bool moveBlockingBackground)
{
    auto *requestedPopup = GetPopup(popup);
    if (!requestedPopup)
        throw std::invalid_argument("Popup is not registered: " + EnumName(popup));
    requestedPopup->FinishHiding();
    auto *top = GetMostRecentlyOpenedPopup();
    if (top == requestedPopup && PopupIsActive(popup))
        return *requestedPopup;
    if (hideActive && top && top != requestedPopup)
        top->OnReplaced();
    if (!PopupIsActive(popup))
        activeHardPopups.push_back(requestedPopup);
    OnOpenPopup(popup);
    if (requestedPopup->UseBlockingBackground && moveBlockingBackground && TutorialState::IsCompleted())
        background.MoveToFront();
    MovePopupToFront(*requestedPopup);
    return *requestedPopup;
}

BaseHardPopup *PopupManager::GetPopup(HardPopup popup) const
{
    const auto found = std::ranges::find_if(registeredPopups,
                                            [popup](const auto &other) { return other->Popup() == popup; });
    return found == registeredPopups.end() ? nullptr : found->get();
}

bool PopupManager::PopupIsActive(HardPopup popup) const
{
    return std::ranges::any_of(activeHardPopups, [popup](auto *other) { return other->Popup() == popup; });
}

BaseHardPopup *PopupManager::GetMostRecentlyOpenedPopup() const
{
    return FindTopmost([](const BaseHardPopup &) { return true; });
}

BaseHardPopup *PopupManager::TopmostForInput() const
{
    return FindTopmost([](const BaseHardPopup &popup) { return popup.TakesInput; });
}

BaseHardPopup *PopupManager::Modal() const
{
    return FindTopmost(
        [](const BaseHardPopup &popup) { return popup.UseBlockingBackground || popup.HasOwnBackground; });
}

bool PopupManager::IsDimmed() const
{
    return FindTopmost(
        [](const BaseHardPopup &popup) { return popup.UseBlockingBackground && popup.IsOpen(); });
}

BaseHardPopup *PopupManager::FindTopmost(bool (*matches)(const BaseHardPopup &)) const
{
    for (auto viewModel = ChildViewModels().rbegin(); viewModel != ChildViewModels().rend(); ++viewModel) {
        if (!(*viewModel)->IsActive() || *viewModel == &background)
            continue;
        if (auto *popup = static_cast<BaseHardPopup *>(*viewModel); matches(*popup))
            return popup;
    }
    return nullptr;
}

void PopupManager::HideMostRecentlyOpenedPopup()
{
    if (auto *top = GetMostRecentlyOpenedPopup())
        top->Hide();
}

void PopupManager::ClosePopupIfActive(HardPopup popup)
{
    if (PopupIsActive(popup))
        GetPopup(popup)->Close();
}

void PopupManager::ClearActivePopups()
{
    for (auto *popup : std::vector(activeHardPopups)) {
        if (popup->KeepWhenAllClose)
            continue;
        popup->Hide();
        if (!popup->IsOpen()) // a popup that asks for confirmation first may stay open
            Pop(*popup);
    }
}

void PopupManager::HideForNewPage()
{
    for (auto *popup : std::vector(activeHardPopups))
        if (popup->HidePopupOnTabChange)
            popup->HideFromOutsideScript();
}

void PopupManager::CloseAllActivePopups()
{
    for (const auto &popup : registeredPopups)
        if (!popup->KeepWhenAllClose)
            popup->Close();
    background.SetActive(std::ranges::any_of(activeHardPopups, [](auto *popup) {
        return popup->KeepWhenAllClose && popup->UseBlockingBackground;
    }));
}

void PopupManager::Pop(BaseHardPopup &popup)
{
    if (!BackgroundIsNeeded(&popup))
        background.SetActive(false);
    std::erase(activeHardPopups, &popup);
    Log::Guard([&] { OnCloseActivePopup(); });
    Log::Guard([&] { OnClosePopup(popup.Popup()); });
    auto *top = GetMostRecentlyOpenedPopup();
    if (!top)
        return background.SetActive(false);
    // Moves the topmost popup that needs the dark background in front of the background. If a popup without a
    // dark background, such as a level-up message, is on top, it has to stay there.
    if (auto *modal = FindTopmost([](const BaseHardPopup &candidate) {
            return candidate.UseBlockingBackground && candidate.IsOpen();
        }))
        MovePopupToFront(*modal);
    MovePopupToFront(*top);
}

bool PopupManager::BackgroundIsNeeded(const BaseHardPopup *except) const
{
    return std::ranges::any_of(
        activeHardPopups, [except](auto *popup) { return popup != except && popup->UseBlockingBackground; });
}

void PopupManager::ResetState()
{
    for (const auto &popup : registeredPopups)
        if (auto *state = dynamic_cast<IResetPopupStateOnLogout *>(popup.get()))
            Log::Guard([&] { state->ResetState(); });
}

void PopupManager::SetupDefaultLoadingPopup()
{
    SetupHardPopup<LoadingPopup>().Initialize(LocalizationManager::GetLocalizedValue("loading"), true);
}

void PopupManager::HideLoadingPopupIfActive()
{
    GetPopup<LoadingPopup>()->Hide();
}

bool PopupManager::IsUnexpected(const BaseHardPopup &popup) const
{
    const auto &loading = *GetPopup<LoadingPopup>();
    const bool hasWaited =
        (loading.IsActive() && !loading.IsOpen()) || (Scenes::IsChanging() && hasWaitedForScene);
    return FrameFlag::IsInFrame() && !hasWaited && &popup != &loading;
}

void PopupManager::pressEscape()
{
    auto *top = TopmostForInput();
    if (top && top->CanCloseWithEsc && !top->IgnoresKeys())
        top->Dismiss();
}

bool PopupManager::IgnoresKeys() const
{
    const auto *modal = Modal();
    return modal && modal->IgnoresKeys();
}

bool PopupManager::IgnoresClick(QPointF position)
{
    auto *top = TopmostForInput();
    return top && top->IsMissedClick(position);
}

void PopupManager::OnWindowPress()
{
    auto *top = TopmostForInput();
    pressClosedPopup = top && top->CloseOnAnyClick;
    if (pressClosedPopup)
        top->HideFromBackgroundClick();
}

void PopupManager::OnBackgroundClick()
{
    // Ignores the click if its press has already closed a popup, so that one click never closes two.
    if (std::exchange(pressClosedPopup, false))
        return;
    auto *top = TopmostForInput();
    if (top && top->CloseFromBackgroundClick && !top->HasJustOpened() && TutorialState::IsCompleted())
        top->HideFromBackgroundClick();
}

QVariantList PopupManager::ViewPopups() const
{
    QVariantList popups;
    for (const auto &popup : registeredPopups)
        popups.push_back(QVariant::fromValue(popup.get()));
    return popups;
}

void PopupManager::CheckForMissingPopupsEditor()
{
    Start(ReportMissingPopups());
}

Routine<> PopupManager::ReportMissingPopups()
{
    std::string missing;
    for (const auto &[name, value] : MembersOf<HardPopup>().All()) {
        if (IsPopupObsolete(HardPopup(value)))
            Log::Info("Skipping obsolete popup: " + std::string(name));
        else if (!GetPopup(HardPopup(value)))
            missing += (missing.empty() ? "" : ", ") + std::string(name);
    }
    if (missing.empty())
        co_return;
    co_await Clock::Seconds(1);
    missing = "Missing popups: " + missing;
    SetupHardPopup<GenericPopup>().Setup(missing);
    Log::Error(missing);
}

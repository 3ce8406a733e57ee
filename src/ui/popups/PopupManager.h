#pragma once

#include <memory>
#include <stdexcept>

#include "ui/popups/BaseHardPopup.h"

/// The dark layer behind popups, which keeps presses from what lies beneath.
class PopupBackground : public Screen
{
    SCREEN(PopupBackground)

public:
    explicit PopupBackground(Screen *parent) : Screen(parent) { SetActive(false); }
    Q_INVOKABLE void click();
};

/// Holds all modal popups, knows which are open and keeps them stacked. It lives as long as the game.
class PopupManager : public Screen
{
    SCREEN(PopupManager)
    Q_PROPERTY(QVariantList popups READ ViewPopups NOTIFY popupsChanged)
    Q_PROPERTY(PopupBackground *background READ Background CONSTANT)
    /// The uppermost one that Escape can close, or null.
    Q_PROPERTY(BaseHardPopup *top READ TopForInput NOTIFY stackChanged)
    /// The uppermost popup that keeps the player from everything beneath it, or null.
    Q_PROPERTY(BaseHardPopup *modal READ Modal NOTIFY stackChanged)
    /// False as soon as the last such popup is on its way out.
    Q_PROPERTY(bool dimmed READ IsDimmed NOTIFY stackChanged)

public:
    Event<HardPopup> OnOpenPopup; ///< a popup was asked for; it is shown a moment later
    Event<> OnCloseActivePopup;
    Event<HardPopup> OnClosePopup;

    /// With the popups of general use. The others come with `Register`.
    explicit PopupManager(Screen *parent = nullptr);
    ~PopupManager() override;
    static PopupManager &Instance();

    /// Throws for a popup whose id has one already.
    template<class... Popups>
    void Register()
    {
        (Add(std::make_unique<Popups>()), ...);
        Q_EMIT popupsChanged();
    }
    /// For tests: the id is this popup's from now on. One that had it before stays alive, unused.
    template<class T>
    T &Replace()
    {
        auto &popup = Keep(std::make_unique<T>(), hardPopups.begin());
        Q_EMIT popupsChanged();
        return static_cast<T &>(popup);
    }

    /// Registers the popup as open and puts it on top. Showing it is up to the popup itself.
    BaseHardPopup &SetupHardPopup(HardPopup popup, bool hideActive = false,
                                  bool moveBlockingBackground = true);
    template<class T>
    T &SetupHardPopup(bool hideActive = false, bool moveBlockingBackground = true)
    {
        auto *popup = GetPopup<T>();
        if (!popup)
            throw std::invalid_argument("No popup of this kind is registered");
        SetupHardPopup(popup->Popup(), hideActive, moveBlockingBackground);
        return *popup;
    }

    /// Open or not; null when it is not registered.
    BaseHardPopup *GetPopup(HardPopup popup) const;
    template<class T>
    T *GetPopup() const
    {
        for (const auto &popup : hardPopups)
            if (auto *found = dynamic_cast<T *>(popup.get()))
                return found;
        return nullptr;
    }

    bool PopupIsActive(HardPopup popup) const;
    /// The one on top, or null.
    BaseHardPopup *GetMostRecentlyOpenedPopup() const;

    void MovePopupToFront(BaseHardPopup &popup) { popup.MoveToFront(); }
    void ClosePopupIfActive(HardPopup popup);
    /// Hides the open ones with their animation.
    void ClearActivePopups();
    /// Hides those that another page would hide, too.
    void HideForNewPage();
    void CloseAllActivePopups();

    void SetupDefaultLoadingPopup();
    void HideLoadingPopupIfActive();

    /// The game link was lost: popups forget what belonged to the login.
    void ResetState();

    /// Whether the player has neither pressed for it nor waited behind the loading popup, if it is shown now.
    bool IsUnexpected(const BaseHardPopup &popup) const;
    void SetupBackground() { background.SetActive(true); }
    /// Takes a popup that has closed, or that decided not to show itself, out of the open ones.
    void Pop(BaseHardPopup &popup);
    PopupBackground *Background() { return &background; }

    Q_INVOKABLE void pressEscape();
    bool IgnoresKeys() const;
    /// Whether a press there was meant for something else than the popup that has just come, or just goes.
    bool overlooks(QPointF place);
    /// A press anywhere in the window.
    void tap();

    // Without a caller in the game.
    /// For development: shows and logs which popups the game lacks.
    void CheckForMissingPopupsEditor();
    void HideMostRecentlyOpenedPopup();

Q_SIGNALS:
    void popupsChanged();
    void stackChanged();

private:
    friend class PopupBackground;

    using OwnedPopups = std::vector<std::unique_ptr<BaseHardPopup>>;

    void Add(std::unique_ptr<BaseHardPopup> popup);
    BaseHardPopup &Keep(std::unique_ptr<BaseHardPopup> popup, OwnedPopups::iterator place);
    BaseHardPopup *Uppermost(bool (*fits)(const BaseHardPopup &)) const;
    BaseHardPopup *TopForInput() const;
    BaseHardPopup *Modal() const;
    bool IsDimmed() const;
    QVariantList ViewPopups() const;
    bool BackgroundIsNeeded(const BaseHardPopup *besides = nullptr) const;
    void OnBackgroundClick();
    Routine<> ReportMissingPopups();

    PopupBackground background{this};
    OwnedPopups hardPopups;
    std::vector<BaseHardPopup *> activeHardPopups;
    bool tapHidAPopup = false;
    bool hasWaitedForScene = false; ///< behind the loading popup
    Subscriptions subscriptions;
};

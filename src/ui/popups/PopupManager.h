#pragma once

#include <memory>
#include <stdexcept>

#include "ui/popups/BaseHardPopup.h"

/// The dark layer behind popups, which blocks clicks on everything below.
class PopupBackground : public ViewModel
{
    VIEW_MODEL(PopupBackground)

public:
    explicit PopupBackground(ViewModel *parent) : ViewModel(parent) { SetActive(false); }
    Q_INVOKABLE void click();
};

/// Owns all modal popups and manages their order. Exists as long as the game runs.
class PopupManager : public ViewModel
{
    VIEW_MODEL(PopupManager)
    Q_PROPERTY(QVariantList popups READ ViewPopups NOTIFY popupsChanged)
    Q_PROPERTY(PopupBackground *background READ Background CONSTANT)
    /// The topmost popup that accepts input, or null.
    Q_PROPERTY(BaseHardPopup *top READ TopmostForInput NOTIFY stackChanged)
    /// The topmost popup that blocks input to everything below it, or null.
    Q_PROPERTY(BaseHardPopup *modal READ Modal NOTIFY stackChanged)
    /// Whether the dark layer is visible. False as soon as the last popup that uses it starts to close.
    Q_PROPERTY(bool dimmed READ IsDimmed NOTIFY stackChanged)

public:
    Event<HardPopup> OnOpenPopup;  ///< raised before the popup is shown
    Event<> OnCloseActivePopup;    ///< raised when any popup has closed; does not tell which one
    Event<HardPopup> OnClosePopup; ///< raised after `OnCloseActivePopup`, with the closed popup

    /// Creates the popups that all features use, such as messages. Features add their own with `Register`.
    explicit PopupManager(ViewModel *parent = nullptr);
    ~PopupManager() override;
    static PopupManager &Instance();

    /// Creates popups. Throws if a popup with the same identifier exists already.
    template<class... Popups>
    void Register()
    {
        (Add(std::make_unique<Popups>()), ...);
        Q_EMIT popupsChanged();
    }
    /// For tests: creates a popup of the class `T`, which replaces the popup with the same `HardPopup`
    /// identifier. The replaced popup is not destroyed.
    template<class T>
    T &Replace()
    {
        auto &popup = InsertPopup(std::make_unique<T>(), registeredPopups.begin());
        Q_EMIT popupsChanged();
        return static_cast<T &>(popup);
    }

    /// Prepares a modal popup: marks it as open and puts it on top. The caller then has to show it.
    /// `hideActive` closes the popup that was on top before. `moveBlockingBackground` moves the dark
    /// background directly below the popup.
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

    /// Returns the modal popup with this identifier, whether open or not, or `nullptr` if it is not
    /// registered.
    BaseHardPopup *GetPopup(HardPopup popup) const;
    template<class T>
    T *GetPopup() const
    {
        for (const auto &popup : registeredPopups)
            if (auto *found = dynamic_cast<T *>(popup.get()))
                return found;
        return nullptr;
    }

    bool PopupIsActive(HardPopup popup) const;
    /// Returns the topmost popup, or `nullptr`.
    BaseHardPopup *GetMostRecentlyOpenedPopup() const;

    void MovePopupToFront(BaseHardPopup &popup) { popup.MoveToFront(); }
    /// Closes the modal popup with this identifier if it is open.
    void ClosePopupIfActive(HardPopup popup);
    /// Closes all open popups with their closing animations.
    void ClearActivePopups();
    /// Closes the popups that do not stay open when the player changes pages.
    void HideForNewPage();
    /// Closes all open popups immediately, without animations.
    void CloseAllActivePopups();

    void SetupDefaultLoadingPopup();
    void HideLoadingPopupIfActive();

    /// Called when the connection is lost. Popups remove the data of the signed-in player.
    void ResetState();

    /// Whether the popup would surprise the player if it were shown now: it was not opened by a click, and no
    /// loading popup was shown before it.
    bool IsUnexpected(const BaseHardPopup &popup) const;
    void SetupBackground() { background.SetActive(true); }
    /// Removes a popup from the open ones, after it was closed or if it is not shown after all.
    void Pop(BaseHardPopup &popup);
    PopupBackground *Background() { return &background; }

    Q_INVOKABLE void pressEscape();
    bool IgnoresKeys() const;
    /// Whether to ignore a click at this position, because the topmost popup has just opened or is closing.
    bool IgnoresClick(QPointF position);
    /// Called for each mouse press or touch in the window. Closes the topmost popup if `CloseOnAnyClick` is
    /// set.
    void OnWindowPress();

    /// For developers: shows and logs which popups are missing, because nothing has registered them.
    /// Currently unused.
    void CheckForMissingPopupsEditor();
    /// Currently unused.
    void HideMostRecentlyOpenedPopup();

Q_SIGNALS:
    void popupsChanged();
    void stackChanged();

private:
    friend class PopupBackground;

    using OwnedPopups = std::vector<std::unique_ptr<BaseHardPopup>>;

    void Add(std::unique_ptr<BaseHardPopup> popup);
    BaseHardPopup &InsertPopup(std::unique_ptr<BaseHardPopup> popup, OwnedPopups::iterator position);
    BaseHardPopup *FindTopmost(bool (*matches)(const BaseHardPopup &)) const;
    BaseHardPopup *TopmostForInput() const;
    BaseHardPopup *Modal() const;
    bool IsDimmed() const;
    QVariantList ViewPopups() const;
    bool BackgroundIsNeeded(const BaseHardPopup *except = nullptr) const;
    void OnBackgroundClick();
    Routine<> ReportMissingPopups();

    PopupBackground background{this};
    OwnedPopups registeredPopups;
    std::vector<BaseHardPopup *> activeHardPopups;
    bool pressClosedPopup = false;
    bool hasWaitedForScene = false; ///< whether a loading popup was shown while the current scene loaded
    Subscriptions subscriptions;
};

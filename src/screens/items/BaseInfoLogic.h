#pragma once

#include "base/Subscriptions.h"
#include "screens/items/ItemInfoPopup.h"

struct JobTask;

/// Shows a popup with details beside a widget while the player points at it or clicks it. It must be a member
/// of a screen, declared after the widget.
class BaseInfoLogic
{
public:
    /// `slot` is the widget whose hover and click events open the popup.
    explicit BaseInfoLogic(Widget &slot);
    virtual ~BaseInfoLogic() = default;

    /// The popup is shown beside `anchor`, which must outlive this object.
    virtual void Setup(const Widget &anchor, const JobTask *task) = 0;
    bool IsHovered() const { return slot.IsHovered(); }
    void HidePopupInstance() { popupInstance.Close(); }

protected:
    virtual void OnPointerEnter() {}
    virtual void OnPointerExit() {}
    virtual void OnPointerClick() {}

    PopoverHandle popupInstance;

private:
    Widget &slot;
    Subscriptions pointer;
};

/// Shows a monster's details when the pointer enters the widget. The popup stays open until the next click.
class CombatTaskInfoLogic : public BaseInfoLogic
{
public:
    using BaseInfoLogic::BaseInfoLogic;

    void Setup(const Widget &anchor, const JobTask *task) override;

protected:
    void OnPointerEnter() override;

private:
    const Widget *anchor = nullptr;
    const JobTask *task = nullptr;
};

/// Shows an item's details. The first click opens the popup, the next one closes it.
class ItemInfoLogic : public BaseInfoLogic
{
public:
    using BaseInfoLogic::BaseInfoLogic;

    /// Shows the item that the task produces.
    void Setup(const Widget &anchor, const JobTask *task) override;
    /// Sets the item whose details are shown. With `nullptr`, a click does nothing. The popup closes together
    /// with `parentPopup`.
    void Setup(bool isLocalPlayer, const Widget &anchor, const Item *item,
               BaseHardPopup *parentPopup = nullptr);
    /// Opens the popup without blocking input to the rest of the window.
    void Activate() { Open(false); }
    void OnParentPopupClosed() { HidePopupInstance(); }

protected:
    void OnPointerClick() override;

private:
    void Open(bool showBlockingBackground);

    const Widget *anchor = nullptr;
    const Item *item = nullptr;
    bool isLocalPlayer = false;
    Subscription parentHides;
};

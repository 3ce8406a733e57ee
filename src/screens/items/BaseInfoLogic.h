#pragma once

#include "base/Subscriptions.h"
#include "screens/items/ItemInfoPopup.h"

struct JobTask;

/// Opens a popup with details about an item or a monster when the player points at a widget or clicks it.
/// Must be a member of the view model that contains the widget, declared after the widget.
class BaseInfoLogic
{
public:
    explicit BaseInfoLogic(Widget &widget);
    virtual ~BaseInfoLogic() = default;

    /// Sets the task whose details the popup shows. The popup appears beside `anchor`, which must outlive
    /// this object.
    virtual void Setup(const Widget &anchor, const JobTask *task) = 0;
    bool IsHovered() const { return widget.IsHovered(); }
    void HidePopupInstance() { popupInstance.Close(); }

protected:
    virtual void OnPointerEnter() {}
    virtual void OnPointerExit() {}
    virtual void OnPointerClick() {}

    PopoverHandle popupInstance;

private:
    Widget &widget;
    Subscriptions pointer;
};

/// Opens a popup with a monster's details when the pointer enters the widget. The popup stays open until the
/// next click.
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

/// Opens a popup with an item's details when the player clicks the widget. The next click closes it.
class ItemInfoLogic : public BaseInfoLogic
{
public:
    using BaseInfoLogic::BaseInfoLogic;

    /// Makes the popup show the details of the item that the task produces.
    void Setup(const Widget &anchor, const JobTask *task) override;
    /// Sets the item whose details the popup shows. With `nullptr`, no popup opens. If `isLocalPlayer` is
    /// true, the item's name includes the enchantments of the local player. The popup closes together with
    /// `parentPopup`.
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

#pragma once

#include "base/Subscriptions.h"
#include "screens/items/ItemInfoPopup.h"

struct JobTask;

/// Lets a widget tell more of what it shows, in a popup beside it. A screen keeps one as a member, after the
/// widget.
class BaseInfoLogic
{
public:
    /// It follows the pointer on that widget.
    explicit BaseInfoLogic(Widget &slot);
    virtual ~BaseInfoLogic() = default;

    /// The popup stands beside `transform`, which has to live as long as this.
    virtual void Setup(const Widget &transform, const JobTask *task) = 0;
    bool IsHovered() const { return slot.IsHovered(); }
    void HidePopupInstance() { popupInstance.End(); }

protected:
    virtual void OnPointerEnter() {}
    virtual void OnPointerExit() {}
    virtual void OnPointerClick() {}

    PopoverHandle popupInstance;

private:
    Widget &slot;
    Subscriptions pointer;
};

/// Tells of a monster as soon as the pointer comes. The popup stays until the next press.
class CombatTaskInfoLogic : public BaseInfoLogic
{
public:
    using BaseInfoLogic::BaseInfoLogic;

    void Setup(const Widget &transform, const JobTask *task) override;

protected:
    void OnPointerEnter() override;

private:
    const Widget *transform = nullptr;
    const JobTask *task = nullptr;
};

/// Tells of an item: one press opens the popup, the next one closes it.
class ItemInfoLogic : public BaseInfoLogic
{
public:
    using BaseInfoLogic::BaseInfoLogic;

    /// Of what the task makes.
    void Setup(const Widget &transform, const JobTask *task) override;
    /// Null tells nothing. The popup also closes with the one that the widget stands in, if there is one.
    void Setup(bool isLocalPlayer, const Widget &transform, const Item *item,
               BaseHardPopup *parentPopup = nullptr);
    /// Opens it without keeping the player from the rest.
    void Activate() { Open(false); }
    void OnParentPopupClosed() { HidePopupInstance(); }

protected:
    void OnPointerClick() override;

private:
    void Open(bool showBlockingBackground);

    const Widget *transform = nullptr;
    const Item *item = nullptr;
    bool isLocalPlayer = false;
    Subscription parentHides;
};

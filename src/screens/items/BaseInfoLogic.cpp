/*
 * Connects a widget's pointer events to a details popup. The base class subscribes and forwards
 * each event to a virtual method, and the derived classes react to entering or clicking. Setup()
 * only stores what to show, so the popup is built from the latest item or task when it opens.
 */
#include "screens/items/BaseInfoLogic.h"

#include "data/skilling/JobTask.h"
#include "ui/popups/PopupManager.h"

BaseInfoLogic::BaseInfoLogic(Widget &widget) : widget(widget)
{
    // The virtual methods are called from lambdas that run on later events, so the calls reach the
    // derived class.
    pointer.Subscribe(widget.OnHover, [this](bool inside) { inside ? OnPointerEnter() : OnPointerExit(); });
    pointer.Subscribe(widget.OnClick, [this] { OnPointerClick(); });
}

void CombatTaskInfoLogic::Setup(const Widget &anchor, const JobTask *task)
{
    this->anchor = &anchor;
    this->task = task;
}

void CombatTaskInfoLogic::OnPointerEnter()
{
    if (!task)
        return;
    auto &popup = PopupManager::Instance().SetupHardPopup<ItemInfoPopup>();
    popup.InitializeEnemy(anchor->Bounds(), *task, false);
    popupInstance.Attach(popup);
}

void ItemInfoLogic::Setup(const Widget &anchor, const JobTask *task)
{
    // A missing task, or one without a product, leaves no item, and then clicks open nothing.
    Setup(true, anchor, task ? task->GetProduct() : nullptr);
}

void ItemInfoLogic::Setup(bool isLocalPlayer, const Widget &anchor, const Item *item,
                          BaseHardPopup *parentPopup)
{
    this->isLocalPlayer = isLocalPlayer;
    this->anchor = &anchor;
    this->item = item;
    // Replaces the subscription of an earlier Setup(), so a reused row follows its current parent
    // popup.
    parentHides =
        parentPopup ? parentPopup->OnBeginHide.Subscribe([this] { OnParentPopupClosed(); }) : Subscription();
}

void ItemInfoLogic::OnPointerClick()
{
    if (popupInstance.IsOpen())
        HidePopupInstance();
    else
        Open(true);
}

void ItemInfoLogic::Open(bool showBlockingBackground)
{
    if (!item)
        return;
    auto &popup = PopupManager::Instance().SetupHardPopup<ItemInfoPopup>(false, false);
    popup.InitializeItem(anchor->Bounds(), *item, isLocalPlayer, showBlockingBackground);
    popupInstance.Attach(popup);
}
